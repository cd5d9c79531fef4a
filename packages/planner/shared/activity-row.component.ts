import { DatePipe } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getStatus, getStatusColor } from '@velko/records/activity-status';
import type { Activity, PlannerResource } from '@velko/records/planner';
import { statusText } from './activity-status-text';
import { otherResource } from './shown-activities';

/** When, in which state and what. What can be done with it is given as content. */
@Component({
  selector: 'li[activityRow]',
  imports: [DatePipe, TranslatePipe],
  template: `
    <span class="activity-time">
      <span class="sr-only">{{ 'shared-activities-list.component.html.Time' | translate }}: </span>
      <b>{{ activity().startDate | date: 'shortTime' }}</b>
      @if (endsLater()) {
        <small>{{ activity().endDate | date: 'shortDate' }}</small>
      }
      @if (hasLength()) {
        <small>{{ activity().endDate | date: 'shortTime' }}</small>
      }
    </span>
    <span class="mark activity-icon" [style.--mark]="color()"><i class="fa" [class]="icon()"></i></span>
    <button type="button" class="activity-text" [attr.aria-pressed]="isMarked()" (click)="open.emit()">
      <span class="name-label">{{ activity().name }}</span>
      <span class="description-label facts">
        @if (activity().activityType; as type) {
          <span class="fact">
            <span class="fact-label">{{ 'shared-activities-list.component.html.Activity type' | translate }}: </span
            >{{ type.name }}</span
          >
        }
        @if (isOfOther() && activity().resource; as owner) {
          <span class="fact">
            <span class="fact-label">{{ owner.resourceType?.name }}: </span>{{ owner.name }}</span
          >
        }
        @if (activity().signingResource; as signer) {
          <span class="fact">
            <span class="fact-label">{{ 'shared-activities-list.component.html.Signer' | translate }}: </span
            >{{ signer.name }}</span
          >
        }
        <span class="fact">
          <span class="fact-label">{{ 'shared-activities-list.component.html.Status' | translate }}: </span
          >{{ status() | translate }}</span
        >
      </span>
    </button>
    <ng-content />
  `,
  host: { class: 'activity', '[class]': 'state()?.toLowerCase()' },
})
export class ActivityRowComponent {
  readonly activity = input.required<Activity>();
  /** Whose list it stands in. */
  readonly resource = input.required<PlannerResource>();
  readonly now = input.required<number>();
  /** Undefined while nothing is marked here. */
  readonly isMarked = input<boolean>();
  readonly open = output<void>();

  protected readonly state = computed(() => getStatus(this.activity(), this.now()));
  protected readonly status = computed(() => statusText(this.activity(), this.now()));
  protected readonly color = computed(() => getStatusColor(this.activity(), this.now()));
  protected readonly isOfOther = computed(() => this.activity().resourceId !== this.resource().resourceId);
  protected readonly icon = computed(() => {
    const type = otherResource(this.activity(), this.resource())?.resourceType ?? this.activity().activityType;
    return type?.icon ?? 'fa-calendar';
  });
  protected readonly hasLength = computed(() => this.activity().startDate !== this.activity().endDate);
  protected readonly endsLater = computed(() => {
    const { startDate, endDate } = this.activity();
    return new Date(startDate).toDateString() !== new Date(endDate).toDateString();
  });
}
