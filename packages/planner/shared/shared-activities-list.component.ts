import { Component, computed, inject, input, linkedSignal, output, signal, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CalendarPeriod } from '@velko/core/calendar/calendar-period';
import { CalendarViewComponent } from '@velko/core/calendar/calendar-view.component';
import { isWithin, timeOf } from '@velko/core/calendar/drawn-events';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { DayHeadingComponent, groupByDay } from '@velko/core/lists/day-heading.component';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { PeriodPickerComponent } from '@velko/core/lists/period-picker.component';
import { readTogether } from '@velko/core/lists/read-together';
import { toggled } from '@velko/core/lists/toggled';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { isSame } from '@velko/core/panes/changes';
import { type ActivityState, signedValues, stateColor } from '@velko/records/activity-status';
import type { Applet } from '@velko/records/applet';
import { type Activity, closedDays, planHours, type PlannerResource } from '@velko/records/planner';
import { endOfDay } from 'date-fns';
import { type ActivityEvent, toEvent } from './activity-event';
import { ActivityFilterMenuComponent } from './activity-filter-menu.component';
import { ActivityRowComponent } from './activity-row.component';
import { STATE_TEXTS } from './activity-status-text';
import type { ActivityRights } from './activity-steps';
import { ActivityService } from './activity.service';
import { minuteClock } from './minute-clock';
import { PlannerResourceService } from './planner-resource.service';
import { SharedActivityMenuComponent } from './shared-activity-menu.component';
import type { SignedActivity } from './shared-activity-signing.component';
import { boxesOf, countStates, type CountedState, filterActivities, withRecords } from './shown-activities';

const STATES: readonly CountedState[] = ['Unapproved', 'Planned', 'Started', 'Completed', 'Expired', 'Rejected'];
const ALWAYS_OFFERED: readonly CountedState[] = ['Planned', 'Completed', 'Expired'];

/** A calendar also draws those of the days around its period: they aren't listed, nor counted. */
interface ReadActivity extends Activity {
  readonly isOutside: boolean;
}

/**
 * What a resource does, and what it signs for others: by day or in a calendar, to be filtered, signed and deleted. New and
 * opened activities are the host's business; it calls `reload` once they are saved.
 */
@Component({
  selector: 'shared-activities-list',
  imports: [
    ActivityFilterMenuComponent,
    ActivityRowComponent,
    CalendarViewComponent,
    DayHeadingComponent,
    ListFrameComponent,
    LoadingStateComponent,
    PeriodPickerComponent,
    SharedActivityMenuComponent,
    TranslatePipe,
  ],
  templateUrl: './shared-activities-list.component.html',
  styleUrl: './shared-activities-list.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class SharedActivitiesListComponent {
  private readonly activityService = inject(ActivityService);
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);
  private readonly resources = inject(PlannerResourceService);

  readonly applet = input.required<Applet>();
  readonly resource = input.required<PlannerResource>();
  readonly rights = input.required<ActivityRights>();
  /** Not stored yet: its resource and its start. */
  readonly onCreateActivity = output<Partial<Activity>>();
  readonly onEditActivity = output<Activity>();

  protected readonly now = minuteClock();
  private readonly guid = computed(() => this.resource().resourceGuid);
  private readonly planned = loaded(this.guid, async (guid) => {
    const [resource, activityTypes] = await Promise.all([
      this.resources.get(guid, 'ResourceType,ResourcesToSign,SigningResources'),
      this.resources.getActivityTypes(guid),
    ]);
    return { resource, activityTypes };
  });
  protected readonly plannedResource = this.planned.value;
  protected readonly hours = computed(() => planHours(this.plannedResource()?.resource ?? this.resource()));
  protected readonly closedDays = computed(() => {
    const planned = this.plannedResource();
    return planned ? closedDays(planned.resource) : [];
  });

  protected readonly today = computed(() => new Date(this.now()).setHours(0, 0, 0, 0));
  /** Until another period is chosen the list follows the day, also one that stays open overnight. */
  protected readonly chosenPeriod = signal<CalendarPeriod | undefined>(undefined);
  protected readonly period = computed<CalendarPeriod>(
    () => this.chosenPeriod() ?? { start: new Date(this.today()), end: endOfDay(this.today()) },
    { equal: isSame },
  );
  private readonly asked = computed(() => ({ guid: this.guid(), ...this.period() }), { equal: isSame });
  private readonly stored = loaded<ReturnType<typeof this.asked>, ReadActivity[]>(
    this.asked,
    async ({ guid, drawn, ...period }) => {
      const { start, end } = drawn ?? period;
      const activities = await this.activityService.getActivities(guid, start, end, 'ActivityStatus');
      return activities.map((activity) => ({ ...activity, isOutside: !isWithin(timeOf(activity), period) }));
    },
    [],
    { keepsLast: (now, before) => now.guid === before.guid },
  );
  /** The ids of those that are being deleted. They come back when that fails. */
  private readonly leaving = signal<ReadonlySet<number>>(new Set());
  private readonly activities = computed(() => {
    const planned = this.plannedResource();
    const left = this.stored.value().filter(({ activityId }) => !this.leaving().has(activityId));
    return planned ? withRecords(left, planned) : [];
  });
  private readonly ofPeriod = computed(() => this.activities().filter(({ isOutside }) => !isOutside));

  protected readonly viewMode = signal<ListViewMode>('rows');
  protected readonly search = signal('');
  private readonly states = signal<ReadonlySet<ActivityState>>(
    new Set<ActivityState>(['Unapproved', 'Planned', 'Started', 'Expired']),
  );
  protected readonly unticked = signal<ReadonlySet<string>>(new Set());
  private readonly shown = computed(() => {
    const filter = { search: this.search(), states: this.states(), unticked: this.unticked() };
    const activities = this.viewMode() === 'calendar' ? this.activities() : this.ofPeriod();
    return filterActivities(activities, this.resource(), filter, this.now());
  });
  /** Something was searched for, or is left out by a filter: else the days are free. */
  protected readonly hasNoHit = computed(
    () => !this.shown().length && (!!this.search().trim() || !!this.ofPeriod().length),
  );
  /** Told anew only when something has changed: each minute would take an activity out of the hand that drags it. */
  protected readonly calendarEvents = computed(
    () => this.shown().map((activity) => toEvent(activity, this.resource(), this.now())),
    {
      equal: (now, before) =>
        now.length === before.length &&
        now.every(({ activity, color }, i) => activity === before[i]!.activity && color === before[i]!.color),
    },
  );
  /** None behind the calendar, where nobody would see them. */
  private readonly rows = computed(() => (this.viewMode() === 'rows' ? this.shown() : []));
  private readonly inView = inParts(this.rows, this.viewMode);
  protected readonly groups = computed(() => groupByDay(this.inView()));
  protected readonly stateToggles = computed(() => {
    const counts = countStates(this.ofPeriod(), this.now());
    return STATES.filter((state) => counts[state] || ALWAYS_OFFERED.includes(state)).map((state) => ({
      state,
      text: STATE_TEXTS[state],
      count: counts[state],
      color: stateColor(state),
      isOn: this.states().has(state),
    }));
  });

  protected readonly reading = readTogether(this.planned, this.stored);
  /** A calendar shows its days without activities too. */
  protected readonly isEmpty = computed(() => {
    if (!this.plannedResource()) return true;
    return this.viewMode() === 'calendar'
      ? this.reading.hasFailed() && !this.activities().length
      : !this.shown().length;
  });

  /** The ids of the marked ones; undefined while nothing is to be marked. Another selection begins anew. */
  protected readonly marks = linkedSignal<unknown, ReadonlySet<number> | undefined>({
    source: () => [this.asked(), this.search(), this.states(), this.unticked(), this.viewMode()],
    computation: () => undefined,
  });
  protected readonly markedActivities = computed(() =>
    this.shown().filter(({ activityId }) => this.marks()?.has(activityId)),
  );
  protected readonly canMark = computed(() => this.rights().edit || this.rights().delete);

  /** Reads the activities again, with those who sign them. */
  reload(): void {
    this.reading.reload();
  }
  /** What was just saved is seen, also where its boxes had no tick. */
  show(activity: Activity): void {
    const boxes = boxesOf(activity, this.resource());
    this.unticked.update((unticked) => new Set([...unticked].filter((box) => !boxes.includes(box))));
  }

  protected onNewActivity(start = new Date()): void {
    const { resourceId } = this.resource();
    this.onCreateActivity.emit({ activityId: 0, resourceId, startDate: start.toISOString() });
  }
  protected onSelectActivity(activity: Activity): void {
    const marks = this.marks();
    if (marks) this.marks.set(toggled(marks, activity.activityId));
    else this.onEditActivity.emit(activity);
  }
  protected onToggleMark(): void {
    this.marks.update((marks) => (marks ? undefined : new Set()));
  }
  protected onToggleState(state: ActivityState): void {
    this.states.update((states) => toggled(states, state));
  }

  /** The same once more is how one asks for what is new. */
  protected onPeriod(period: CalendarPeriod): void {
    const before = this.period();
    this.chosenPeriod.set(period);
    if (this.period() === before) this.stored.reload();
  }

  protected async onMoved({ activity, startDate, endDate }: ActivityEvent): Promise<void> {
    const { activityGuid, activityId } = activity;
    const change = this.activityService.changeActivity(activityGuid, { startDate, endDate });
    const isMoved = await this.notifications.report(change);
    // A refused one goes back to where it was.
    this.stored.value.update((all) =>
      all.map((each) => (isMoved && each.activityId === activityId ? { ...each, startDate, endDate } : each)),
    );
    if (isMoved) this.stored.reload();
  }

  protected onSigned(signed: readonly SignedActivity[]): void {
    const changes = new Map(signed.map(({ activity, signing }) => [activity.activityId, signedValues(signing)]));
    this.stored.value.update((all) => all.map((each) => ({ ...each, ...changes.get(each.activityId) })));
    // Those that could not be signed stay marked, for another try.
    this.marks.update((marks) => {
      const rest = [...(marks ?? [])].filter((id) => !changes.has(id));
      return rest.length ? new Set(rest) : undefined;
    });
    this.reload();
  }

  protected async onDelete(activities: readonly Activity[]): Promise<void> {
    const isOne = !this.marks();
    const question = isOne
      ? 'shared-activities-list.component.html.Do you want to delete this activity?'
      : 'shared-activities-list.component.html.Do you want to delete these activities?';
    if (!(await this.dialogs.confirmDelete(question))) return;
    const ids = new Set(activities.map(({ activityId }) => activityId));
    this.leaving.update((others) => new Set([...others, ...ids]));
    const answers = await Promise.allSettled(activities.map((activity) => this.activityService.delete(activity)));
    const failed = answers.filter((answer) => answer.status === 'rejected');
    for (const { reason } of failed) this.notifications.toastrError(reason);
    const gone = new Set([...ids].filter((_, index) => answers[index]!.status === 'fulfilled'));
    this.stored.value.update((all) => all.filter(({ activityId }) => !gone.has(activityId)));
    this.leaving.update((all) => new Set([...all].filter((id) => !ids.has(id))));
    if (!failed.length) {
      this.marks.set(undefined);
      this.notifications.toastrSuccess(
        isOne
          ? 'shared-activities-list.component.ts.The activity has been deleted'
          : 'shared-activities-list.component.ts.The activities have been deleted',
      );
    }
    if (gone.size) this.reload();
  }
}
