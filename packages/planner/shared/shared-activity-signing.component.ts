import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { loaded } from '@velko/core/lists/loaded';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { isSame } from '@velko/core/panes/changes';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import { ActivityStatusCode } from '@velko/records/activity-status';
import type { Applet } from '@velko/records/applet';
import type { Activity, ActivitySigning } from '@velko/records/planner';
import { ActivitySigningService } from './activity-signing.service';
import { ActivityStatusService } from './activity-status.service';
import type { ActivityStep } from './activity-steps';
import { PlannerResourceService } from './planner-resource.service';

export interface SignedActivity {
  readonly activity: Activity;
  readonly signing: ActivitySigning;
}

/** One step in the signing of an activity, or of several that are marked: they all get the same. */
@Component({
  selector: 'shared-activity-signing',
  imports: [DateTimeControlComponent, FormField, FormFieldComponent, TranslatePipe],
  templateUrl: './shared-activity-signing.component.html',
})
export class SharedActivitySigningComponent {
  private readonly notifications = inject(NotificationService);
  private readonly resources = inject(PlannerResourceService);
  private readonly signings = inject(ActivitySigningService);
  private readonly statusService = inject(ActivityStatusService);

  readonly applet = input.required<Applet>();
  readonly activities = input.required<readonly Activity[]>();
  readonly step = input.required<ActivityStep>();
  readonly isMarked = input(false);
  /** Those whose signing is stored; none where somebody else was faster, so that the host looks again. */
  readonly onSigned = output<readonly SignedActivity[]>();

  /** The one activity; several keep their own signers and have no statuses in common. */
  private readonly activity = computed(() => (this.isMarked() ? undefined : this.activities()[0]));
  protected readonly statuses = loaded(
    () => (this.step().status === undefined ? this.activity()?.activityType?.activityTypeGuid : undefined),
    (guid) => this.statusService.getAll(guid),
    [],
  ).value;
  protected readonly choosesStatus = computed(() => {
    const { id, status } = this.step();
    return status === undefined && (id === 'changeStatus' || this.isMarked() || this.statuses().length > 0);
  });
  protected readonly choosesNewSigner = computed(() => this.step().status === ActivityStatusCode.Delegated);
  protected readonly choosesSigner = computed(() => {
    const activity = this.activity();
    return !!activity && (this.step().id === 'changeStatus' || !activity.signingResourceId);
  });
  protected readonly choosesDate = computed(() => this.step().status === undefined);
  protected readonly signers = loaded(
    () => (this.choosesSigner() || this.choosesNewSigner() ? this.applet().appletGuid : undefined),
    (guid) => this.resources.getActivitySigners(guid),
    [],
  ).value;

  private readonly openedAt = new Date().toISOString();
  private readonly initial = computed(
    () => {
      const { id, status } = this.step();
      const activity = this.activity();
      const current = activity?.activityStatusId;
      return {
        ActivityStatusId: String(status ?? (id === 'sign' ? ActivityStatusCode.Completed : (current ?? ''))),
        SigningResourceId: String(activity?.signingResourceId || ''),
        NewSigningResourceId: '',
        SigningDate: this.openedAt as string | null,
        Comments: '',
      };
    },
    { equal: isSame },
  );
  /** What is typed stays until it is stored for all. */
  private readonly values = linkedSignal(() => this.initial());
  protected readonly fields = form(this.values, (signing) => {
    required(signing.ActivityStatusId);
    required(signing.SigningResourceId, { when: () => this.choosesSigner() });
    required(signing.NewSigningResourceId, { when: () => this.choosesNewSigner() });
    required(signing.SigningDate, { when: () => this.choosesDate() });
    required(signing.Comments, { when: () => this.isRejection() });
  });
  protected readonly isRejection = computed(() => this.step().status === ActivityStatusCode.Rejected);
  /** Its present status would be no change. */
  private readonly isSameStatus = computed(
    () => this.values().ActivityStatusId === String(this.activity()?.activityStatusId),
  );
  /** Until it is done the form has to stay: nobody else would hear of it. */
  readonly isSigning = computed(() => this.fields().submitting());
  protected readonly canSign = computed(() => this.fields().valid() && !this.isSigning() && !this.isSameStatus());

  constructor() {
    unsavedWork({ hasChanges: this.isSigning, isSaving: this.isSigning });
  }

  protected async sign(): Promise<void> {
    if (!this.canSign()) return;
    this.notifications.closeErrors();
    await submit(this.fields, {
      action: async () => {
        await this.send();
      },
    });
  }

  private async send(): Promise<void> {
    const activities = this.activities();
    const { ActivityStatusId, SigningResourceId, NewSigningResourceId, SigningDate, Comments } = this.values();
    const signing = {
      activityStatusId: Number(ActivityStatusId),
      // Several are signed by their own signers.
      signingResourceId: Number(SigningResourceId) || undefined,
      newSigningResourceId: Number(NewSigningResourceId) || undefined,
      signingDate: this.choosesDate() ? SigningDate! : new Date().toISOString(),
      comments: Comments,
    };
    const answers = await Promise.allSettled(
      activities.map(({ activityId }) => this.signings.post({ ...signing, activityId })),
    );
    const signed: SignedActivity[] = [];
    for (const [index, answer] of answers.entries()) {
      if (answer.status === 'fulfilled') signed.push({ activity: activities[index]!, signing: answer.value });
      else this.notifications.toastrError(answer.reason);
    }
    if (signed.length === activities.length) {
      this.notifications.toastrSuccess(
        this.isMarked()
          ? 'shared-activity-signing.component.ts.The activities have been signed'
          : 'shared-activity-signing.component.ts.The activity has been signed',
      );
      this.values.set(this.initial());
      this.fields().reset();
    }
    this.onSigned.emit(signed);
  }
}
