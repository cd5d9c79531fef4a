import { Component, computed, inject, signal } from '@angular/core';
import { applyEach, min, validate } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { required } from '@velko/core/forms/required';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { loaded } from '@velko/core/lists/loaded';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SaveObstacleComponent } from '@velko/core/panes/save-obstacle.component';
import { savedRows } from '@velko/core/panes/saved-rows';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import type { ActivityType, PlannerResource, ResourceRoutine } from '@velko/records/planner';
import { weekdayKey, WEEKDAYS } from '@velko/records/weekday';
import { ActivityFilterMenuComponent } from '../shared/activity-filter-menu.component';
import { ActivityTypeService } from '../shared/activity-type.service';
import { PlannerResourceService } from '../shared/planner-resource.service';
import { ResourceRoutineService } from '../shared/resource-routine.service';
import { typeKey } from '../shared/shown-activities';
import { type EditedRoutine, getUTCTime, toEdited, toStored } from './edited-routine';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';
import { ResourceRoutineComponent } from './resource-routine.component';
import { ScheduleMenuComponent } from './schedule-menu.component';

/** What a resource does every week. Its routines lie open, and are saved together. */
@Component({
  selector: 'resource-routines-list',
  imports: [
    ActivityFilterMenuComponent,
    ListFrameComponent,
    NgbDropdown,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
    ResourceRoutineComponent,
    RouterLink,
    SaveObstacleComponent,
    ScheduleMenuComponent,
    TranslatePipe,
  ],
  templateUrl: './resource-routines-list.component.html',
  styles: `
    .routines {
      container-type: inline-size;
      display: grid;
      padding: 0;
      gap: var(--v-4);
      list-style: none;
    }
  `,
})
export class ResourceRoutinesListComponent {
  private readonly activityTypes = inject(ActivityTypeService);
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly notifications = inject(NotificationService);
  private readonly resources = inject(PlannerResourceService);
  private readonly service = inject(ResourceRoutineService);
  protected readonly area = inject(AppletArea);

  protected readonly resource = this.detail.resource.record;
  protected readonly types = loaded(
    () => this.resource().resourceType?.resourceTypeGuid,
    async (guid) => sortBy(await this.activityTypes.getAll(guid), 'name'),
    [],
  ).value;
  protected readonly signers = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.resources.getActivitySigners(guid),
  ).value;

  protected readonly stored = loaded(this.detail.resourceGuid, (guid) => this.read(guid), []);
  /** The guids of those that were added here. */
  private readonly added = signal<ReadonlySet<string>>(new Set());
  protected readonly routines = savedRows<'resourceRoutine', EditedRoutine>({
    kind: 'resourceRoutine',
    record: this.detail.resourceGuid,
    stored: this.stored.value,
    sendsAll: true,
    isUnfinished: ({ resourceRoutineGuid }) => this.added().has(resourceRoutineGuid),
    rules: (routines) =>
      applyEach(routines, (routine) => {
        required(routine.name);
        required(routine.startTime);
        required(routine.length);
        min(routine.length, 0);
        validate(routine.signingResourceId, (context) => {
          const isMissing = context.valueOf(routine.activityType!)?.enableSigning && !context.value();
          return isMissing ? { kind: 'required' } : undefined;
        });
        validate(routine.monday, (context) => {
          const hasDay = WEEKDAYS.some((day) => context.valueOf(routine)[weekdayKey(day)]);
          return hasDay ? undefined : { kind: 'required' };
        });
      }),
    change: (routine) => this.service.put(toStored(routine)),
    read: () => this.read(this.detail.resourceGuid()),
    success: 'resource-routines-list.component.ts.The routines have been saved',
  });

  protected readonly search = signal('');
  protected readonly unticked = signal<ReadonlySet<string>>(new Set());
  /** The types of the resource's type, and those from the time when it was of another. */
  protected readonly filter = computed(() => {
    const used = this.stored.value().flatMap(({ activityType }) => activityType ?? []);
    const all = new Map([...this.types(), ...used].map((type) => [type.activityTypeId, type]));
    return { resource: {} as PlannerResource, activityTypes: [...all.values()] };
  });
  protected readonly shown = computed(() => {
    const search = this.search().trim().toLowerCase();
    const names = new Map(this.stored.value().map(({ resourceRoutineGuid, name }) => [resourceRoutineGuid, name]));
    return [...this.routines.fields].filter((field) => {
      const { activityTypeId, name, resourceRoutineGuid } = field().value();
      // Whoever types another name still sees the routine.
      const isFound = [name, names.get(resourceRoutineGuid)].some((each) => each?.toLowerCase().startsWith(search));
      return isFound && !this.unticked().has(typeKey(activityTypeId));
    });
  });
  protected readonly canSchedule = computed(
    () => this.routines.isValid() && !this.routines.hasChanges() && this.routines.rows().length > 0,
  );

  /** A new routine gets its weekdays by an edit. */
  protected readonly canAdd = computed(() => this.area.hasPermission('create') && this.area.hasPermission('edit'));
  protected readonly isAdding = signal(false);

  protected async onAddResourceRoutine(type: ActivityType): Promise<void> {
    const { activityTypeId, name, description, length } = type;
    const { resourceId } = this.resource();
    const routine = { resourceId, activityTypeId, name, description, length, startTime: getUTCTime('00:00') };
    const adding = this.service.post(routine).then(({ resourceRoutineGuid }) => {
      this.added.update((guids) => new Set([...guids, resourceRoutineGuid]));
    });
    const success = 'resource-routines-list.component.ts.The routine has been created';
    this.isAdding.set(true);
    if (await this.notifications.report(adding, success)) this.stored.reload();
    this.isAdding.set(false);
  }
  protected async onDeleteResourceRoutine(routine: ResourceRoutine): Promise<void> {
    await this.deletions.delete({
      question: 'resource-routines-list.component.html.Do you want to delete this routine?',
      success: 'resource-routines-list.component.ts.The routine has been deleted',
      request: () => this.service.delete(routine),
      list: this.stored,
    });
  }

  private async read(guid: string): Promise<EditedRoutine[]> {
    const routines = await this.service.getAll(guid, 'ActivityType');
    return sortBy(routines, 'createdDate', 'desc').map(toEdited);
  }
}
