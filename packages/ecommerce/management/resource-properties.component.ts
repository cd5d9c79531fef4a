import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { WeekdaySwitchesComponent } from '@velko/core/forms/weekday-switches.component';
import { TimeControlComponent } from '@velko/core/forms/time-control.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { recordForm } from '@velko/core/panes/record-form';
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
  private readonly service = inject(EcommerceResourceService);

  protected readonly resource = inject(EcommerceResourceDetailComponent).resource;
  protected readonly picture = computed(() => pictureOf(this.resource.record()));
  protected readonly types = TYPES;

  protected readonly form = recordForm(this.resource, {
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
    save: (values) => {
      const { resourceId, resourceGuid, shopId } = this.resource.record();
      const [startTime, endTime] = [`${values.startTime}:00`, `${values.endTime}:00`];
      return this.service.save({ resourceId, resourceGuid, shopId, ...values, startTime, endTime });
    },
    created: 'ecommerce.resource-properties.component.ts.The resource has been created',
    saved: 'ecommerce.resource-properties.component.ts.The resource has been saved',
    opensAt: ({ resourceGuid }) => `${resourceGuid}/properties`,
  });
  protected readonly days = WEEKDAYS.map((day) => ({ day, field: this.form.fields[weekdayKey(day)] }));
}
