import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { applyEach, FormField, min, required, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { newRow, savedRows } from '@velko/core/panes/saved-rows';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ActivityStatus, ActivityType } from '@velko/records/planner';
import { ActivityStatusService } from '../shared/activity-status.service';
import { ActivityTypeService } from '../shared/activity-type.service';
import { ResourceTypeDetailComponent } from './resource-type-detail.component';

/** What activities of a type begin with, who has to say yes to them, and the statuses that they have of their own. */
@Component({
  selector: 'activity-type-properties',
  imports: [
    CheckControlComponent,
    ColorControlComponent,
    FormField,
    FormFieldComponent,
    IconPickerComponent,
    LoadingStateComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TranslatePipe,
  ],
  templateUrl: './activity-type-properties.component.html',
  styleUrl: './activity-type-properties.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class ActivityTypePropertiesComponent {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(ResourceTypeDetailComponent);
  private readonly service = inject(ActivityTypeService);
  private readonly statusService = inject(ActivityStatusService);
  private readonly toList = backToList();

  /** From the address; "create" for a new type. */
  readonly activityTypeGuid = input.required<string>();
  private readonly listUrl = () => `${this.detail.type.url()}/activity-types`;
  protected readonly type = opened(
    {
      url: this.listUrl,
      get: (guid) => this.service.getActivityType(guid),
      holds: ({ resourceTypeId }) => resourceTypeId === this.detail.type.record().resourceTypeId,
      missingText: 'activity-type-properties.component.ts.There is no such activity type',
    },
    this.activityTypeGuid,
    (): Partial<ActivityType> => ({ icon: 'fa-calendar', length: 0 }),
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.type.isNew() ? 'create' : 'edit'));

  private readonly storedStatuses = loaded(
    () => (this.type.isNew() ? undefined : this.activityTypeGuid()),
    (guid) => this.statusService.getActivityStatuses(guid),
    [],
  );
  protected readonly statuses = savedRows<'activityStatus', ActivityStatus>({
    kind: 'activityStatus',
    record: this.activityTypeGuid,
    stored: this.storedStatuses.value,
    isBlank: ({ activityStatusId, name }) => !activityStatusId && !name.trim(),
    rules: (statuses) =>
      applyEach(statuses, (status) =>
        validate(status.name, ({ value, valueOf }) => {
          const name = value();
          if (valueOf(status.activityStatusId)) return name.trim() ? undefined : { kind: 'required' };
          const guid = valueOf(status.activityStatusGuid);
          const isTaken = valueOf(statuses).some((each) => each.name === name && each.activityStatusGuid !== guid);
          if (!name.trim() || !isTaken) return undefined;
          return { kind: 'status', message: 'activity-type-properties.component.html.Invalid status' };
        }),
      ),
    add: (status) =>
      this.statusService.postActivityStatus({ ...status, activityTypeId: this.type.record().activityTypeId }),
    change: (status) => this.statusService.putActivityStatus(status),
    remove: ({ activityStatusGuid }) => this.statusService.deleteActivityStatus(activityStatusGuid),
    read: () => this.statusService.getActivityStatuses(this.type.record().activityTypeGuid!),
  });
  protected readonly form = savedForm({
    record: this.activityTypeGuid,
    refresh: this.type.refresh,
    stored: () => {
      const { name, description, icon, length, enableSigning, enableApproval } = this.type.value() ?? {};
      return {
        name: name ?? '',
        description: description ?? '',
        icon: icon ?? null,
        length: length ?? 0,
        enableSigning: !!enableSigning,
        enableApproval: !!enableApproval,
      };
    },
    rules: (type) => {
      required(type.name);
      required(type.icon);
      required(type.length);
      min(type.length, 0);
    },
    rows: this.statuses,
    save: async (values) => {
      const { activityTypeId = 0, activityTypeGuid } = this.type.record();
      const { resourceTypeId } = this.detail.type.record();
      const body = { resourceTypeId, activityTypeId, ...values } as Partial<ActivityType>;
      const saved = await (activityTypeGuid
        ? this.service.putActivityType({ ...body, activityTypeGuid })
        : this.service.postActivityType(body));
      this.type.value.set({ ...this.type.record(), ...body, ...saved });
    },
    success: () =>
      this.type.isNew()
        ? 'activity-type-properties.component.ts.The activity type has been created'
        : 'activity-type-properties.component.ts.The activity type has been saved',
    saved: () => this.type.isNew() && this.toList(this.listUrl()),
  });

  constructor() {
    breadCrumbs(() => {
      if (this.type.isNew()) return [{ name: 'activity-type-properties.component.ts.New activity type' }];
      const { name } = this.type.value() ?? {};
      return name === undefined ? [] : [{ name }];
    });
  }

  protected onAddActivityStatus(): void {
    this.statuses.rows.update((statuses) => [
      ...statuses,
      {
        ...newRow('activityStatus'),
        activityTypeId: 0,
        name: '',
        color: '#000000',
        // Removed ones are still counted, so that it comes last in any case.
        sortOrder: Math.max(-1, ...[...statuses, ...this.storedStatuses.value()].map(({ sortOrder }) => sortOrder)) + 1,
      },
    ]);
  }
  protected onDeleteActivityStatus({ activityStatusGuid: guid }: ActivityStatus): void {
    this.statuses.rows.update((statuses) => statuses.filter((status) => status.activityStatusGuid !== guid));
  }
}
