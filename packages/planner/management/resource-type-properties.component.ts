import { Component, computed, inject } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ResourceKind, type ResourceType } from '@velko/records/planner';
import { ResourceTypeService } from '../shared/resource-type.service';
import { ResourceTypeDetailComponent } from './resource-type-detail.component';

const KINDS = [
  { id: ResourceKind.Person, text: 'resource-type-properties.component.html.Person' },
  { id: ResourceKind.Group, text: 'resource-type-properties.component.html.Group' },
  { id: ResourceKind.Machine, text: 'resource-type-properties.component.html.Machine' },
  { id: ResourceKind.Facility, text: 'resource-type-properties.component.html.Facility' },
];

/** What the resources of a type have in common. */
@Component({
  selector: 'resource-type-properties',
  imports: [
    CheckControlComponent,
    ChoiceControlComponent,
    FormField,
    FormFieldComponent,
    IconPickerComponent,
    RecordDatesComponent,
    SavePaneComponent,
  ],
  templateUrl: './resource-type-properties.component.html',
})
export class ResourceTypePropertiesComponent {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(ResourceTypeDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ResourceTypeService);

  protected readonly type = this.detail.type.record;
  private readonly isNew = this.detail.type.isNew;
  protected readonly canSave = computed(() => this.area.hasPermission(this.isNew() ? 'create' : 'edit'));
  protected readonly kinds = KINDS;

  protected readonly form = savedForm({
    record: this.detail.resourceTypeGuid,
    refresh: this.detail.type.refresh,
    stored: () => {
      const { name, description, icon, type, isActivitySigner, enableRoutines } = this.type();
      return {
        name: name ?? '',
        description: description ?? '',
        icon: icon ?? null,
        type: type ?? null,
        isActivitySigner: !!isActivitySigner,
        enableRoutines: !!enableRoutines,
      };
    },
    rules: (type) => {
      required(type.name);
      required(type.icon);
      required(type.type);
    },
    save: async (values) => {
      const { resourceTypeId = 0, resourceTypeGuid } = this.type();
      const { appletGuid } = this.area.applet();
      const body = { appletGuid, resourceTypeId, ...values } as Partial<ResourceType>;
      const saved = await (resourceTypeGuid
        ? this.service.putResourceType({ ...body, resourceTypeGuid })
        : this.service.postResourceType(body));
      this.detail.type.value.set({ ...this.type(), ...body, ...saved });
    },
    success: () =>
      this.isNew()
        ? 'resource-type-properties.component.ts.The resource type has been created'
        : 'resource-type-properties.component.ts.The resource type has been saved',
    saved: () => this.isNew() && this.onCreated(),
  });

  private async onCreated(): Promise<void> {
    const url = `${this.area.url()}/settings/resource-types/${this.type().resourceTypeGuid}/properties`;
    await this.router.navigateByUrl(url, { replaceUrl: true });
  }
}
