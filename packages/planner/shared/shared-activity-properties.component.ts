import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import type { Written } from '@velko/core/api/record-client';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { keepLength } from '@velko/core/forms/keep-length';
import { notBefore } from '@velko/core/forms/not-before';
import { NotificationTimeControlComponent } from '@velko/core/forms/notification-time-control.component';
import { required } from '@velko/core/forms/required';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { readTogether } from '@velko/core/lists/read-together';
import { isSame } from '@velko/core/panes/changes';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SaveObstacleComponent } from '@velko/core/panes/save-obstacle.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { getStatusColor, signedValues } from '@velko/records/activity-status';
import type { Applet } from '@velko/records/applet';
import type { Activity, PlannerResource } from '@velko/records/planner';
import { ActivityHistoryComponent } from './activity-history.component';
import { statusText } from './activity-status-text';
import type { ActivityRights } from './activity-steps';
import { ActivityTypeService } from './activity-type.service';
import { ActivityService } from './activity.service';
import { minuteClock } from './minute-clock';
import { PlannerResourceService } from './planner-resource.service';
import { SharedActivityMenuComponent } from './shared-activity-menu.component';
import type { SignedActivity } from './shared-activity-signing.component';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** What can be changed, as the form's controls hold it. */
interface ActivityValues {
  readonly activityTypeId: string;
  readonly name: string;
  readonly description: string;
  readonly startDate: string | null;
  readonly endDate: string | null;
  readonly notification: string;
  readonly signingResourceId: string;
}

/** One activity: new, or to be changed, signed and deleted. */
@Component({
  selector: 'shared-activity-properties',
  imports: [
    ActivityHistoryComponent,
    DateTimeControlComponent,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    NotificationTimeControlComponent,
    RecordDatesComponent,
    SaveObstacleComponent,
    SharedActivityMenuComponent,
    TranslatePipe,
  ],
  templateUrl: './shared-activity-properties.component.html',
  styleUrl: './shared-activity-properties.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class SharedActivityPropertiesComponent {
  private readonly activities = inject(ActivityService);
  private readonly activityTypes = inject(ActivityTypeService);
  private readonly deletions = inject(DeletionService);
  private readonly resources = inject(PlannerResourceService);
  private readonly unsavedWork = inject(UnsavedWorkService);
  /** What else the page holds: a half-filled form beside a planner, say. */
  private readonly othersWork = this.unsavedWork.begun();

  readonly applet = input.required<Applet>();
  /** Whose activities are edited. One that it only signs belongs to another resource. */
  readonly resource = input.required<PlannerResource>();
  /** A new one has its resource and perhaps a start, and no guid. */
  readonly activity = input.required<Partial<Activity>>();
  readonly rights = input.required<ActivityRights>();
  readonly onSaved = output<Activity>();
  /** The form stays open. */
  readonly onSigned = output<void>();
  readonly onDeleted = output<void>();

  protected readonly now = minuteClock();
  private readonly guid = computed(() => this.activity().activityGuid);
  protected readonly isNew = computed(() => !this.guid());
  protected readonly canEdit = computed(() => this.rights()[this.isNew() ? 'create' : 'edit']);

  protected readonly stored = loaded(this.guid, (guid) => this.activities.get(guid, 'ActivityType,ActivityStatus'));
  /** A new one begins with the minute, and takes an hour until its type says otherwise. */
  private readonly begun = computed((): Partial<Activity> => {
    const { startDate, resourceId } = this.activity();
    const start = new Date(startDate ?? Date.now()).setSeconds(0, 0);
    return { resourceId, startDate: new Date(start).toISOString(), endDate: new Date(start + HOUR).toISOString() };
  });
  /** Takes the answer to a save: what was new can't be made a second time. */
  protected readonly record = linkedSignal(() => (this.isNew() ? this.begun() : this.stored.value()) ?? {});

  /** What its selects offer. */
  protected readonly offered = loaded(
    computed(() => ({ appletGuid: this.applet().appletGuid, resourceGuid: this.resource().resourceGuid }), {
      equal: isSame,
    }),
    async ({ appletGuid, resourceGuid }) => {
      const [signers, { resourceType }] = await Promise.all([
        this.resources.getActivitySigners(appletGuid),
        this.resources.get(resourceGuid, 'ResourceType'),
      ]);
      const types = resourceType ? await this.activityTypes.getAll(resourceType.resourceTypeGuid) : [];
      return { signers, types };
    },
    { signers: [], types: [] },
  );
  protected readonly signers = computed(() => this.offered.value().signers);
  /** Without all of it nobody could fill in the form. */
  protected readonly parts = readTogether(this.stored, this.offered);
  protected readonly isShown = computed(() => (this.isNew() || !!this.stored.value()) && !this.offered.hasFailed());
  protected readonly types = computed(() => {
    const { resourceId, activityType: own } = this.record();
    const offered = resourceId === this.resource().resourceId ? this.offered.value().types : [];
    // Its own stays, though the resource may have become of another type since.
    const isMissing = own && !offered.some(({ activityTypeId }) => activityTypeId === own.activityTypeId);
    return sortBy(isMissing ? [...offered, own] : offered, 'name');
  });
  private readonly type = computed(() => {
    const id = Number(this.form.fields.activityTypeId().value());
    return this.types().find(({ activityTypeId }) => activityTypeId === id);
  });
  protected readonly hasSigner = computed(() => !!this.type()?.enableSigning);

  protected readonly form = savedForm({
    record: this.activity,
    stored: (): ActivityValues => {
      const activity = this.record();
      return {
        activityTypeId: String(activity.activityTypeId || ''),
        name: activity.name ?? '',
        description: activity.description ?? '',
        startDate: activity.startDate ?? null,
        endDate: activity.endDate ?? null,
        notification: activity.notification ?? '',
        signingResourceId: String(activity.signingResourceId || ''),
      };
    },
    rules: (activity) => {
      required(activity.activityTypeId);
      required(activity.name);
      required(activity.startDate);
      required(activity.endDate);
      notBefore(activity.endDate, activity.startDate);
      required(activity.signingResourceId, { when: () => this.hasSigner() });
    },
    save: async (values, changes) => {
      const { activityGuid } = this.record();
      const saved = await (activityGuid
        ? this.activities.changeActivity(activityGuid, toActivity(changes))
        : this.activities.post({ activityId: 0, ...this.begun(), ...toActivity(values) }));
      this.record.update(({ activityStatus }) => ({ ...saved, activityType: this.type(), activityStatus }));
    },
    success: 'shared-activity-properties.component.ts.The activity has been saved',
    saved: () => this.onSaved.emit(this.record() as Activity),
  });

  readonly isSaving = this.form.isSaving;

  protected readonly showActivitySignings = signal(false);
  private readonly history = viewChild(ActivityHistoryComponent);
  /** Where the activity stands, if anybody has a say in it. */
  protected readonly status = computed(() => {
    const activity = this.stored.value();
    const isJudged = activity?.activityType?.enableSigning || activity?.activityStatusId === 0;
    if (!activity || !isJudged) return undefined;
    return { text: statusText(activity, this.now()), color: getStatusColor(activity, this.now()) };
  });
  protected readonly isDeleting = signal(false);

  constructor() {
    keepLength(
      () => this.form.fields.startDate(),
      () => this.form.fields.endDate(),
    );
  }

  /** Its type fills in what is still empty. */
  protected onActivityTypeChange(): void {
    const type = this.type();
    if (!type) return;
    const { name, description, startDate, endDate } = this.form.fields;
    const start = startDate().value();
    if (start) endDate().value.set(new Date(Date.parse(start) + type.length * MINUTE).toISOString());
    if (!name().value()) name().value.set(type.name);
    if (!description().value()) description().value.set(type.description ?? '');
  }

  protected onActivitySigned(signed: readonly SignedActivity[]): void {
    for (const { signing } of signed) {
      this.stored.value.update((activity) => activity && { ...activity, ...signedValues(signing) });
    }
    this.stored.reload();
    this.history()?.reload();
    this.onSigned.emit();
  }

  protected async onDelete(): Promise<void> {
    this.isDeleting.set(true);
    const isGone = await this.deletions.delete({
      question: 'shared-activity-properties.component.html.Do you want to delete this activity?',
      success: 'shared-activity-properties.component.ts.The activity has been deleted',
      request: () => this.activities.delete({ activityGuid: this.guid()! }),
    });
    this.isDeleting.set(false);
    if (!isGone) return;
    this.unsavedWork.discard(this.othersWork);
    this.onDeleted.emit();
  }
}

function toActivity({ activityTypeId, signingResourceId, ...others }: Partial<ActivityValues>): Written<Activity> {
  return {
    ...others,
    ...(activityTypeId !== undefined && { activityTypeId: Number(activityTypeId) }),
    ...(signingResourceId !== undefined && { signingResourceId: Number(signingResourceId) || null }),
  };
}
