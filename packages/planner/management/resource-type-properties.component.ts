import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { required } from '@velko/core/forms/required';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { ResourceKind } from '@velko/records/planner';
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
  private readonly service = inject(ResourceTypeService);

  protected readonly type = this.detail.type.record;
  protected readonly kinds = KINDS;

  protected readonly form = recordForm(this.detail.type, {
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
    save: (values) => {
      const { resourceTypeId = 0, resourceTypeGuid } = this.type();
      const { appletGuid } = this.area.applet();
      return this.service.save({ appletGuid, resourceTypeId, resourceTypeGuid, ...values });
    },
    created: 'resource-type-properties.component.ts.The resource type has been created',
    saved: 'resource-type-properties.component.ts.The resource type has been saved',
    opensAt: ({ resourceTypeGuid }) => `${resourceTypeGuid}/properties`,
  });
}
