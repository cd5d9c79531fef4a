import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { DateControlComponent } from '@velko/core/forms/date-control.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { ResourceRoutineService } from '../shared/resource-routine.service';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';

const today = () => new Date(new Date().setHours(0, 0, 0, 0)).toISOString();

/** Asks for a period, and plans what the routines of the resource do in it. */
@Component({
  selector: 'schedule-menu',
  imports: [DateControlComponent, NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  template: `
    <div
      #menu="ngbDropdown"
      ngbDropdown
      autoClose="outside"
      placement="bottom-end"
      (openChange)="hasNothingNew.set(false)"
    >
      <button
        type="button"
        class="btn btn-primary"
        ngbDropdownToggle
        [disabled]="disabled()"
        [title]="'resource-routines-list.component.html.Schedule' | translate"
      >
        <i class="fa fa-calendar-check-o"></i>{{ 'resource-routines-list.component.html.Schedule' | translate }}
      </button>
      <div ngbDropdownMenu class="panel">
        <span class="form-label d-block">{{ 'resource-routines-list.component.html.Timeperiod' | translate }}</span>
        <div class="period">
          <date-control language="sv" [(value)]="scheduleStartDate" />
          <span>-</span>
          <date-control language="sv" [(value)]="scheduleEndDate" />
        </div>
        <button type="button" class="btn btn-primary w-100" [disabled]="!canSchedule()" (click)="schedule(menu)">
          {{ 'resource-routines-list.component.html.Schedule' | translate }}
          @if (isScheduling()) {
            <i class="fa fa-spinner fa-spin"></i>
          }
        </button>
        @if (hasNothingNew()) {
          <p role="status" class="mt-3 mb-0">
            {{ 'resource-routines-list.component.html.There is nothing new to schedule in this period' | translate }}
          </p>
        }
      </div>
    </div>
  `,
  styles: `
    .panel {
      width: 23rem;
      max-width: calc(100vw - 2rem);
      padding: var(--v-4);
    }
  `,
})
export class ScheduleMenuComponent {
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(ResourceRoutineService);

  readonly disabled = input(false);
  protected readonly scheduleStartDate = signal<string | null>(today());
  protected readonly scheduleEndDate = signal<string | null>(today());
  protected readonly isScheduling = signal(false);
  protected readonly canSchedule = computed(() => {
    const [start, end] = [this.scheduleStartDate(), this.scheduleEndDate()];
    return !this.isScheduling() && !!start && !!end && Date.parse(start) <= Date.parse(end);
  });
  /** No routine falls on the chosen days, or all of them are planned already. */
  protected readonly hasNothingNew = linkedSignal({
    source: () => [this.scheduleStartDate(), this.scheduleEndDate()],
    computation: () => false,
  });

  protected async schedule(menu: NgbDropdown): Promise<void> {
    this.isScheduling.set(true);
    const period = [new Date(this.scheduleStartDate()!), new Date(this.scheduleEndDate()!)] as const;
    try {
      const planned = await this.service.scheduleResourceRoutines(this.detail.resourceGuid(), ...period);
      this.hasNothingNew.set(planned?.length === 0);
      if (this.hasNothingNew()) return;
      this.notifications.toastrSuccess('resource-routines-list.component.ts.The routines have been scheduled');
      menu.close();
    } catch (failure) {
      this.notifications.toastrError(failure);
    } finally {
      this.isScheduling.set(false);
    }
  }
}
