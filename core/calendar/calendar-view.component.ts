import { DatePipe, NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalendarUtils, DateAdapter } from 'angular-calendar';
import { adapterFactory } from 'angular-calendar/date-adapters/date-fns';
import {
  addDays,
  addMonths,
  addWeeks,
  eachDayOfInterval,
  endOfDay,
  endOfMonth,
  endOfWeek,
  isSameDay,
  isWeekend,
  startOfDay,
  startOfMonth,
  startOfWeek,
} from 'date-fns';
import { SegmentsControlComponent } from '../forms/segments-control.component';
import { KitStyles } from '../styles/kit/kit-styles';
import {
  type CalendarViewEvent,
  type DrawnEvent,
  drawnEvents,
  isWithin,
  type Period,
  shownHours,
} from './drawn-events';

const MONDAY = { weekStartsOn: 1 } as const;
const week = (day: Date): Period => ({ start: startOfWeek(day, MONDAY), end: endOfWeek(day, MONDAY) });
/** The titles are Swedish in every language; a week's year is that of its shown day. */
const VIEWS = {
  month: {
    title: 'LLLL y',
    add: addMonths,
    period: (day: Date) => ({ start: week(startOfMonth(day)).start, end: week(endOfMonth(day)).end }),
  },
  week: { title: "'vecka' w - y", add: addWeeks, period: week },
  day: {
    title: 'EEEE d MMMM y',
    add: addDays,
    period: (day: Date) => ({ start: startOfDay(day), end: endOfDay(day) }),
  },
};
/** In pixels, as in the style sheet. */
const HOUR_HEIGHT = 40;

/**
 * Events in a month, a week or a day. It reads and stores nothing: what is pressed, its host hears.
 * <calendar-view [events]="events()" newText="…New event" [canOpen]="true" (onAddEvent)="…" (onEditEvent)="…" />
 */
@Component({
  selector: 'calendar-view',
  imports: [DatePipe, NgTemplateOutlet, SegmentsControlComponent, TranslatePipe],
  // The library finds places for events side by side. Its own views would bring much of the framework into the app's start.
  providers: [CalendarUtils, { provide: DateAdapter, useFactory: adapterFactory }],
  templateUrl: './calendar-view.component.html',
  styleUrl: './calendar-view.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class CalendarViewComponent<E extends CalendarViewEvent> {
  private readonly utils = inject(CalendarUtils);

  readonly events = input<readonly E[]>([]);
  /** What a press beside the events makes: a translation key. Without one it makes nothing. */
  readonly newText = input<string>();
  /** Events can be pressed. */
  readonly canOpen = input(false);
  /** The start that is proposed for a new event. */
  readonly onAddEvent = output<Date>();
  readonly onEditEvent = output<E>();

  protected readonly views = [
    { id: 'month', text: 'calendar-view.component.html.Month' },
    { id: 'week', text: 'calendar-view.component.html.Week' },
    { id: 'day', text: 'calendar-view.component.html.Day' },
  ];
  protected readonly view = signal<keyof typeof VIEWS>('day');
  /** The day that is shown, or whose week or month is. */
  protected readonly viewDate = signal(new Date());
  protected readonly title = computed(() => VIEWS[this.view()].title);
  private readonly now = signal(new Date());
  private readonly today = computed(() => startOfDay(this.now()).getTime());

  private readonly period = computed(() => VIEWS[this.view()].period(this.viewDate()));
  private readonly drawn = computed(() => drawnEvents(this.events()));
  private readonly shown = computed(() => this.drawn().filter((event) => isWithin(event, this.period())));
  protected readonly ofDay = computed(() => this.eventsOf(this.viewDate()));

  /** The days of a month's weeks. */
  protected readonly weeks = computed(() => {
    const days = eachDayOfInterval(this.period()).map((date) => ({
      date,
      events: this.eventsOf(date),
      isOpen: isSameDay(date, this.viewDate()),
      isToday: date.getTime() === this.today(),
      isWeekend: isWeekend(date),
      isOutside: date.getMonth() !== this.viewDate().getMonth(),
    }));
    return days.flatMap((_, place) => (place % 7 ? [] : [days.slice(place, place + 7)]));
  });

  private readonly hours = computed(() => shownHours(this.shown(), this.period()));
  /** The days of a week, or the one day: their hours in halves, and where each event stands. */
  protected readonly columns = computed(() => {
    const { first, last } = this.hours();
    const { hourColumns } = this.utils.getWeekView({
      ...MONDAY,
      events: this.shown(),
      viewDate: this.viewDate(),
      viewStart: this.period().start,
      viewEnd: this.period().end,
      dayStart: { hour: first, minute: 0 },
      dayEnd: { hour: last, minute: 59 },
      hourSegments: 2,
      segmentHeight: HOUR_HEIGHT / 2,
      minimumEventHeight: HOUR_HEIGHT / 2, // also without any length it can be read and pressed
    });
    return hourColumns.map((column) => ({ ...column, isToday: column.date.getTime() === this.today() }));
  });
  /** How far down now is; undefined outside of the shown hours. */
  protected readonly nowTop = computed(() => {
    const { first, last } = this.hours();
    const hour = this.now().getHours() + this.now().getMinutes() / 60;
    return hour >= first && hour < last + 1 ? (hour - first) * HOUR_HEIGHT : undefined;
  });

  constructor() {
    inject(KitStyles);
    const timer = setInterval(() => this.now.set(new Date()), 60_000);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // A week may be wider than its place: it begins at the day that one has come from.
    afterRenderEffect(() => {
      const day = (this.viewDate().getDay() + 6) % 7;
      const [first, shown] = [0, day].map((place) => host.querySelectorAll<HTMLElement>('.cal-header')[place]);
      if (this.view() === 'week' && first && shown) {
        host.querySelector('.cal-week-view')!.scrollLeft = shown.offsetLeft - first.offsetLeft;
      }
    });
  }

  protected onView(view: unknown): void {
    this.view.set(view as keyof typeof VIEWS);
  }
  protected onStep(count: number): void {
    this.viewDate.update((day) => VIEWS[this.view()].add(day, count));
  }
  protected onToday(): void {
    this.viewDate.set(new Date());
  }
  /** On a whole day the next full hour is proposed. */
  protected onAddOn(day: Date): void {
    const start = startOfDay(day);
    start.setHours((new Date().getHours() + 1) % 24);
    this.onAddEvent.emit(start);
  }
  private eventsOf(day: Date): DrawnEvent<E>[] {
    const period = VIEWS.day.period(day);
    return this.shown().filter((event) => isWithin(event, period));
  }
}
