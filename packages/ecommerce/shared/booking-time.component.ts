import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ResourceSlot } from '@velko/records/booking';
import { isSameDay, SlotTimePipe } from './slot-time.pipe';

/** "Time: 17/09/2026 14:00 - 16:00"; over several days the start and the end, each by itself. */
@Component({
  selector: 'booking-time',
  imports: [SlotTimePipe, TranslatePipe],
  template: `
    @if (isWithinDay()) {
      <span>{{ 'shared-ecommerce-booking.component.html.Time' | translate }}: {{ slot() | slotTime }}</span>
    } @else {
      <span>{{ 'shared-ecommerce-booking.component.html.Start' | translate }}: {{ slot() | slotTime: 'start' }}</span>
      <span>{{ 'shared-ecommerce-booking.component.html.End' | translate }}: {{ slot() | slotTime: 'end' }}</span>
    }
  `,
  styles: `
    span {
      display: block;
    }
  `,
})
export class BookingTimeComponent {
  readonly slot = input.required<Pick<ResourceSlot, 'startDate' | 'endDate'>>();
  protected readonly isWithinDay = computed(() => isSameDay(this.slot()));
}
