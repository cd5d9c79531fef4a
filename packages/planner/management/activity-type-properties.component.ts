import { Component, inject, input, ViewEncapsulation } from '@angular/core';
import { applyEach, FormField, min, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { required } from '@velko/core/forms/required';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { newRow, savedRows } from '@velko/core/panes/saved-rows';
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
    NumberControlComponent,
    PressOnceDirective,
    RecordDatesComponent,
    SavePaneComponent,
    TranslatePipe,
  ],
  templateUrl: './activity-type-properties.component.html',
  styleUrl: './activity-type-properties.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class ActivityTypePropertiesComponent {
  private readonly detail = inject(ResourceTypeDetailComponent);
  private readonly service = inject(ActivityTypeService);
  private readonly statusService = inject(ActivityStatusService);

  /** From the address; "create" for a new type. */
  readonly activityTypeGuid = input.required<string>();
  protected readonly type = opened(
    {
      url: () => `${this.detail.type.url()}/activity-types`,
      get: (guid) => this.service.get(guid),
      holds: ({ resourceTypeId }) => resourceTypeId === this.detail.type.record().resourceTypeId,
      missingText: 'activity-type-properties.component.ts.There is no such activity type',
    },
    this.activityTypeGuid,
    (): Partial<ActivityType> => ({ icon: 'fa-calendar', length: 0 }),
  );

  private readonly storedStatuses = loaded(
    () => (this.type.isNew() ? undefined : this.activityTypeGuid()),
    (guid) => this.statusService.getAll(guid),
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
    add: (status) => this.statusService.post({ ...status, activityTypeId: this.type.record().activityTypeId }),
    change: (status) => this.statusService.put(status),
    remove: (status) => this.statusService.delete(status),
    read: () => this.statusService.getAll(this.type.record().activityTypeGuid!),
  });
  protected readonly form = recordForm(this.type, {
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
    save: (values) => {
      const { activityTypeId = 0, activityTypeGuid } = this.type.record();
      const { resourceTypeId } = this.detail.type.record();
      return this.service.save({ resourceTypeId, activityTypeId, activityTypeGuid, ...values });
    },
    created: 'activity-type-properties.component.ts.The activity type has been created',
    saved: 'activity-type-properties.component.ts.The activity type has been saved',
  });

  constructor() {
    breadCrumbs(() =>
      recordCrumb(this.type, 'activity-type-properties.component.ts.New activity type', ({ name }) => name),
    );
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
