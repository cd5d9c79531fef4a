import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
import { type ActivityState, ActivityStatusCode } from '@velko/records/activity-status';
import type { ActivitySigning } from '@velko/records/planner';
import { ActivitySigningService } from './activity-signing.service';
import { STATE_TEXTS } from './activity-status-text';

/** What a signing has brought about. Other statuses have names of their own. */
const TEXTS = new Map<number, string>([
  [ActivityStatusCode.Approved, 'activity-history.component.ts.Planned'],
  [ActivityStatusCode.Completed, 'activity-history.component.ts.Completed'],
  [ActivityStatusCode.Rejected, 'activity-history.component.ts.Rejected'],
  [ActivityStatusCode.Delegated, 'activity-history.component.ts.Delegated'],
]);

/** Who has signed an activity, when and how; the last first. */
@Component({
  selector: 'activity-history',
  imports: [DatePipe, LoadingStateComponent, SortPipe, TranslatePipe],
  template: `
    @if (signings.value(); as all) {
      @for (signing of all | sort: 'signingDate' : 'desc'; track signing.activitySigningGuid) {
        <p>
          <b>{{ textOf(signing) | translate }}</b>
          <span>
            {{ signing.signingResourceName }}
            @if (signing.signingResourceUserName && signing.signingResourceUserName !== signing.signingResourceName) {
              ({{ signing.signingResourceUserName }})
            }
          </span>
          <time>{{ signing.signingDate | date: 'shortDate' }} {{ signing.signingDate | date: 'shortTime' }}</time>
          @if (signing.comments) {
            <q>{{ signing.comments }}</q>
          }
        </p>
      } @empty {
        {{ 'activity-history.component.ts.No history found' | translate }}
      }
    } @else {
      <loading-state text="activity-history.component.ts.Fetching history" [of]="signings" />
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: auto;
      max-height: 16rem;
      padding: 0.75rem 1rem;
      border-radius: var(--v-radius);
      background: var(--v-sunken);
      font-size: 0.9375rem;
    }
    p {
      display: flex;
      flex-wrap: wrap;
      gap: 0 0.875rem;
      margin: 0;
    }
    p + p {
      padding-top: 0.625rem;
      border-top: 1px solid var(--v-line);
      margin-top: 0.625rem;
    }
    time {
      margin-left: auto;
    }
    q {
      flex-basis: 100%;
      quotes: none;
      white-space: pre-line;
    }
  `,
})
export class ActivityHistoryComponent {
  private readonly service = inject(ActivitySigningService);
  readonly activityGuid = input.required<string>();

  protected readonly signings = loaded(this.activityGuid, (guid) => this.service.getAll(guid));

  reload(): void {
    this.signings.reload();
  }
  protected textOf({ activityStatusId, activityStatusName }: ActivitySigning): string {
    // What waits for approval has no code, or none but 0.
    if (!activityStatusId) return STATE_TEXTS[activityStatusName as ActivityState] ?? '';
    return TEXTS.get(activityStatusId) ?? activityStatusName ?? '';
  }
}
