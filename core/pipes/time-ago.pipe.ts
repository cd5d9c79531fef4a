import { Pipe, type PipeTransform } from '@angular/core';

const MINUTE = 60;
const HOUR = 60 * MINUTE;

/** How long ago something was, in Swedish; after two days the date and time. Moves on whenever its screen is redrawn. */
@Pipe({ name: 'timeAgo', pure: false })
export class TimeAgoPipe implements PipeTransform {
  transform(moment: Date | string | null | undefined): string {
    const date = new Date(moment ?? NaN);
    if (Number.isNaN(date.getTime())) return '';
    const seconds = (Date.now() - date.getTime()) / 1000;
    if (seconds < MINUTE) return 'Alldeles nyss';
    if (seconds < 2 * MINUTE) return '1 minut sedan';
    if (seconds < HOUR) return `${Math.floor(seconds / MINUTE)} minuter sedan`;
    if (seconds < 2 * HOUR) return '1 timme sedan';
    if (seconds < 48 * HOUR) return `${Math.floor(seconds / HOUR)} timmar sedan`;
    return `${date.toLocaleDateString()} ${date.toLocaleTimeString()}`;
  }
}
