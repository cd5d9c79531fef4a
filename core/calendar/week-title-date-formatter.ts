import { formatDate } from '@angular/common';
import { Injectable } from '@angular/core';
import { CalendarDateFormatter, type DateFormatterParams } from 'angular-calendar';

/** The calendar's own names of periods, days and hours. */
@Injectable()
export class WeekTitleDateFormatter extends CalendarDateFormatter {
  /** The year is that of the day, also where its week belongs to another one. */
  override weekViewTitle({ date, locale = '' }: DateFormatterParams): string {
    return `vecka ${formatDate(date, 'w', locale)} - ${formatDate(date, 'y', locale)}`;
  }
  override dayViewTitle({ date, locale = '' }: DateFormatterParams): string {
    return formatDate(date, 'EEEE d MMMM y', locale);
  }
  override weekViewColumnHeader({ date, locale = '' }: DateFormatterParams): string {
    return formatDate(date, 'EEE', locale);
  }
  override weekViewColumnSubHeader(day: DateFormatterParams): string {
    return this.monthViewDayNumber(day);
  }
  override weekViewHour({ date, locale = '' }: DateFormatterParams): string {
    return formatDate(date, 'shortTime', locale);
  }
  override dayViewHour(hour: DateFormatterParams): string {
    return this.weekViewHour(hour);
  }
}
