import { Component, computed, inject } from '@angular/core';
import { FormField, max, min, validate } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { WeekdaySwitchesComponent } from '@velko/core/forms/weekday-switches.component';
import { loaded } from '@velko/core/lists/loaded';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { planHours, ResourceKind } from '@velko/records/planner';
import { WEEKDAYS } from '@velko/records/weekday';
import { PlannerResourceService } from '../shared/planner-resource.service';
import { ResourceTypeService } from '../shared/resource-type.service';
import { GroupMembersComponent } from './group-members.component';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';
import { selectedResourceType } from './selected-resource-type';

/** What a resource is, when things can be planned for it, and who belongs to a group. */
@Component({
  selector: 'resource-properties',
  imports: [
    CheckControlComponent,
    FormField,
    FormFieldComponent,
    GroupMembersComponent,
    ImageUploadComponent,
    NumberControlComponent,
    SavePaneComponent,
    SelectControlComponent,
    WeekdaySwitchesComponent,
  ],
  templateUrl: './planner-resource-properties.component.html',
})
export class PlannerResourcePropertiesComponent {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly resourceTypes = inject(ResourceTypeService);
  private readonly service = inject(PlannerResourceService);

  private readonly resource = this.detail.resource.record;
  private readonly appletGuid = () => this.area.applet().appletGuid;

  private readonly types = loaded(this.appletGuid, (guid) => this.resourceTypes.getAll(guid), []).value;
  protected readonly typeItems = computed(() =>
    sortBy(this.types(), 'name').map(({ resourceTypeId: id, name: text, icon }) => ({ id, text, icon })),
  );
  /** A new resource is of the type from whose list one comes. */
  private readonly firstType = computed(() => selectedResourceType(this.area.applet(), this.types()));

  protected readonly form = recordForm(this.detail.resource, {
    stored: () => {
      const resource = this.resource();
      const { planStartHour: first = 0, planEndHour: last = 23 } = resource;
      const [planStartHour, planEndHour] = planHours({ planStartHour: first, planEndHour: last });
      return {
        name: resource.name ?? '',
        description: resource.description ?? '',
        imageFilePath: resource.imageFilePath || null,
        isActive: !!resource.isActive,
        resourceTypeId: resource.resourceTypeId ?? this.firstType()?.resourceTypeId ?? null,
        allowPlanMonday: !!resource.allowPlanMonday,
        allowPlanTuesday: !!resource.allowPlanTuesday,
        allowPlanWednesday: !!resource.allowPlanWednesday,
        allowPlanThursday: !!resource.allowPlanThursday,
        allowPlanFriday: !!resource.allowPlanFriday,
        allowPlanSaturday: !!resource.allowPlanSaturday,
        allowPlanSunday: !!resource.allowPlanSunday,
        planStartHour,
        planEndHour,
        memberIds: resource.resourceMembers?.map((member) => member.resourceMemberResourceId) ?? [],
      };
    },
    rules: (resource) => {
      required(resource.name);
      required(resource.resourceTypeId);
      for (const hour of [resource.planStartHour, resource.planEndHour]) {
        required(hour);
        min(hour, 0);
        max(hour, 23);
      }
      validate(resource.planEndHour, ({ value, valueOf }) => {
        if (value() >= valueOf(resource.planStartHour)) return undefined;
        return { kind: 'hours', message: 'resource-properties.component.ts.The last hour lies before the first' };
      });
    },
    save: async ({ memberIds, ...values }) => {
      const { resourceId = 0, resourceGuid, resourceMembers = [] } = this.resource();
      const members = memberIds.map((id) => ({
        resourceMemberId: 0,
        ...resourceMembers.find((member) => member.resourceMemberResourceId === id),
        resourceId,
        resourceMemberResourceId: id,
      }));
      const stored = await this.service.save({
        appletGuid: this.appletGuid(),
        resourceId,
        resourceGuid,
        ...values,
        resourceMembers: members,
      });
      // New members have their ids only there. The save has succeeded, whatever becomes of this.
      const whole = this.detail
        .read(stored.resourceGuid!)
        .catch(() => ({ ...this.resource(), ...stored, resourceMembers: members }));
      this.detail.resource.value.set(await whole);
    },
    created: 'resource-properties.component.ts.The resource has been created',
    saved: 'resource-properties.component.ts.The resource has been saved',
    opensAt: ({ resourceGuid }) => `${resourceGuid}/properties`,
  });
  protected readonly days = WEEKDAYS.map((day) => ({ day, field: this.form.fields[`allowPlan${day}`] }));
  protected readonly isGroup = computed(() => {
    const id = this.form.fields.resourceTypeId().value();
    return this.types().find(({ resourceTypeId }) => resourceTypeId === id)?.type === ResourceKind.Group;
  });
}
