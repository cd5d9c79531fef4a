import { Component, computed, inject } from '@angular/core';
import { FormField, max, min, required, validate } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { WeekdaySwitchesComponent } from '@velko/core/forms/weekday-switches.component';
import { loaded } from '@velko/core/lists/loaded';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { planHours, type PlannerResource, ResourceKind } from '@velko/records/planner';
import { WEEKDAYS } from '@velko/records/weekday';
import { PlannerResourceService } from '../shared/planner-resource.service';
import { ResourceTypeService } from '../shared/resource-type.service';
import { GroupMembersComponent } from './group-members.component';
import { PlannerResourceDetailComponent } from './resource-detail.component';
import { selectedResourceTypeGuid } from './selected-resource-type';

/** What a resource is, when things can be planned for it, and who belongs to a group. */
@Component({
  selector: 'resource-properties',
  imports: [
    CheckControlComponent,
    FormField,
    FormFieldComponent,
    GroupMembersComponent,
    ImageUploadComponent,
    SavePaneComponent,
    SelectControlComponent,
    WeekdaySwitchesComponent,
  ],
  templateUrl: './resource-properties.component.html',
})
export class PlannerResourcePropertiesComponent {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly resourceTypes = inject(ResourceTypeService);
  private readonly router = inject(Router);
  private readonly service = inject(PlannerResourceService);

  private readonly resource = this.detail.resource.record;
  private readonly isNew = this.detail.resource.isNew;
  private readonly appletGuid = () => this.area.applet().appletGuid;
  protected readonly canSave = computed(() => this.area.hasPermission(this.isNew() ? 'create' : 'edit'));

  private readonly types = loaded(this.appletGuid, (guid) => this.resourceTypes.getResourceTypes(guid), []).value;
  protected readonly typeItems = computed(() =>
    sortBy(this.types(), 'name').map(({ resourceTypeId: id, name: text, icon }) => ({ id, text, icon })),
  );
  /** A new resource is of the type from whose list one comes. */
  private readonly firstType = computed(() => {
    const guid = selectedResourceTypeGuid(this.area.applet());
    return this.types().find(({ resourceTypeGuid }) => resourceTypeGuid === guid)?.resourceTypeId;
  });

  protected readonly form = savedForm({
    record: this.detail.resourceGuid,
    refresh: this.detail.resource.refresh,
    stored: () => {
      const resource = this.resource();
      const { planStartHour: first = 0, planEndHour: last = 23 } = resource;
      const [planStartHour, planEndHour] = planHours({ planStartHour: first, planEndHour: last });
      return {
        name: resource.name ?? '',
        description: resource.description ?? '',
        imageFilePath: resource.imageFilePath || null,
        isActive: !!resource.isActive,
        resourceTypeId: resource.resourceTypeId ?? this.firstType() ?? null,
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
    save: async ({ memberIds, ...values }) => this.save(values as Partial<PlannerResource>, memberIds),
    success: () =>
      this.isNew()
        ? 'resource-properties.component.ts.The resource has been created'
        : 'resource-properties.component.ts.The resource has been saved',
    saved: () => this.isNew() && this.router.navigateByUrl(this.propertiesUrl(), { replaceUrl: true }),
  });
  protected readonly days = WEEKDAYS.map((day) => ({ day, field: this.form.fields[`allowPlan${day}`] }));
  protected readonly isGroup = computed(() => {
    const id = this.form.fields.resourceTypeId().value();
    return this.types().find(({ resourceTypeId }) => resourceTypeId === id)?.type === ResourceKind.Group;
  });

  private propertiesUrl(): string {
    return `${this.area.url()}/resources/${this.resource().resourceGuid}/properties`;
  }
  private async save(values: Partial<PlannerResource>, memberIds: readonly number[]): Promise<void> {
    const { resourceId = 0, resourceGuid, resourceMembers = [] } = this.resource();
    const members = memberIds.map((id) => ({
      resourceMemberId: 0,
      ...resourceMembers.find((member) => member.resourceMemberResourceId === id),
      resourceId,
      resourceMemberResourceId: id,
    }));
    const body = { appletGuid: this.appletGuid(), resourceId, ...values, resourceMembers: members };
    const saved = await (resourceGuid
      ? this.service.putResource({ ...body, resourceGuid })
      : this.service.postResource(body));
    const stored = { ...this.resource(), ...body, ...saved };
    this.detail.resource.value.set(stored);
    // New members have their ids only there. The save has succeeded, whatever becomes of this.
    const read = await this.detail.read(stored.resourceGuid).catch(() => stored);
    this.detail.resource.value.set(read);
  }
}
