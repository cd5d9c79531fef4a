import { Component, computed, inject } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { WeekdaySwitchesComponent } from '@velko/core/forms/weekday-switches.component';
import { TimeControlComponent } from '@velko/core/forms/time-control.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { ResourceType } from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import { weekdayKey, WEEKDAYS } from '@velko/records/weekday';
import { EcommerceResourceService } from '../shared/ecommerce-resource.service';
import { EcommerceResourceDetailComponent } from './resource-detail.component';

const TYPES = [
  { id: ResourceType.Person, text: 'ecommerce.resource-properties.component.html.Person' },
  { id: ResourceType.Place, text: 'ecommerce.resource-properties.component.html.Place or thing' },
];

/** What can be booked, and when it is open: its calendars show these days and hours. */
@Component({
  selector: 'resource-properties',
  imports: [
    ChoiceControlComponent,
    FormField,
    FormFieldComponent,
    ImageUploadComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TimeControlComponent,
    WeekdaySwitchesComponent,
  ],
  templateUrl: './resource-properties.component.html',
})
export class EcommerceResourcePropertiesComponent {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(EcommerceResourceDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(EcommerceResourceService);

  protected readonly resource = this.detail.resource;
  protected readonly canSave = computed(() => this.area.hasPermission(this.resource.isNew() ? 'create' : 'edit'));
  protected readonly picture = computed(() => pictureOf(this.resource.record()));
  protected readonly types = TYPES;

  protected readonly form = savedForm({
    record: this.detail.resourceGuid,
    refresh: this.resource.refresh,
    stored: () => {
      const resource = this.resource.record();
      return {
        name: resource.name ?? '',
        description: resource.description ?? '',
        resourceType: resource.resourceType ?? ResourceType.Person,
        imageFilePath: resource.imageFilePath ?? null,
        monday: !!resource.monday,
        tuesday: !!resource.tuesday,
        wednesday: !!resource.wednesday,
        thursday: !!resource.thursday,
        friday: !!resource.friday,
        saturday: !!resource.saturday,
        sunday: !!resource.sunday,
        // By the clock: no moment that would shift when the clocks change.
        startTime: resource.startTime?.slice(0, 5) ?? '',
        endTime: resource.endTime?.slice(0, 5) ?? '',
      };
    },
    rules: (resource) => {
      required(resource.name);
      required(resource.startTime);
      required(resource.endTime);
    },
    save: async (values) => {
      const { resourceId = 0, resourceGuid, shopId } = this.resource.record();
      const [startTime, endTime] = [`${values.startTime}:00`, `${values.endTime}:00`];
      const body = { resourceId, shopId, ...values, startTime, endTime };
      if (resourceGuid) await this.service.putResource({ ...body, resourceGuid });
      this.resource.value.set(
        resourceGuid ? { ...this.resource.record(), ...body } : await this.service.postResource(body),
      );
    },
    success: () =>
      this.resource.isNew()
        ? 'ecommerce.resource-properties.component.ts.The resource has been created'
        : 'ecommerce.resource-properties.component.ts.The resource has been saved',
    saved: () => this.resource.isNew() && this.onCreated(),
  });
  protected readonly days = WEEKDAYS.map((day) => ({ day, field: this.form.fields[weekdayKey(day)] }));

  private async onCreated(): Promise<void> {
    const url = this.resource.url().replace(/create$/, this.resource.record().resourceGuid!);
    await this.router.navigateByUrl(`${url}/properties`, { replaceUrl: true });
  }
}
