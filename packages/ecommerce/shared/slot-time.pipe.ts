import { formatDate } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import type { ResourceSlot } from '@velko/records/booking';

type Period = Pick<ResourceSlot, 'startDate' | 'endDate'> & Partial<Pick<ResourceSlot, 'length'>>;

export const isSameDay = ({ startDate, endDate }: Period): boolean =>
  new Date(startDate).toDateString() === new Date(endDate).toDateString();

/** When a booking is: {{ slot | slotTime }} gives "17/09/2026 14:00 - 16:00", one end of it alone, or "14:00 - 16:00" below its day. */
@Pipe({ name: 'slotTime' })
export class SlotTimePipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform(slot: Period, part?: 'start' | 'end' | 'within'): string {
    const { startDate, endDate, length } = slot;
    if (part === 'start' || part === 'end') return this.write(part === 'start' ? startDate : endDate);
    const start = part ? this.time(startDate) : this.write(startDate);
    // A moment has no end to tell.
    if (length === '00:00:00') return start;
    return `${start} - ${isSameDay(slot) ? this.time(endDate) : this.write(endDate)}`;
  }

  private write(date: string): string {
    return `${formatDate(date, 'shortDate', this.locale)} ${this.time(date)}`;
  }
  private time(date: string): string {
    return formatDate(date, 'shortTime', this.locale);
  }
}
