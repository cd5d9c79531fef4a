import { DatePipe, NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  CalendarDateFormatter,
  CalendarDatePipe,
  CalendarWeekViewComponent,
  DateAdapter,
  provideCalendar,
} from 'angular-calendar';
import { adapterFactory } from 'angular-calendar/date-adapters/date-fns';
import {
  addDays,
  addMonths,
  addWeeks,
  eachDayOfInterval,
  endOfDay,
  endOfMonth,
  endOfWeek,
  type Interval,
  isSameDay,
  isWeekend,
  startOfDay,
  startOfMonth,
  startOfWeek,
} from 'date-fns';
import { SegmentsControlComponent } from '../forms/segments-control.component';
import { KitStyles } from '../styles/kit/kit-styles';
import { type CalendarViewEvent, type DrawnEvent, drawnEvents, isWithin, shownHours } from './drawn-events';
import { WeekTitleDateFormatter } from './week-title-date-formatter';

const MONDAY = { weekStartsOn: 1 } as const;
const week = (day: Date): Interval<Date> => ({ start: startOfWeek(day, MONDAY), end: endOfWeek(day, MONDAY) });
const VIEWS = {
  month: {
    add: addMonths,
    period: (day: Date) => ({ start: week(startOfMonth(day)).start, end: week(endOfMonth(day)).end }),
  },
  week: { add: addWeeks, period: week },
  day: { add: addDays, period: (day: Date) => ({ start: startOfDay(day), end: endOfDay(day) }) },
};

/**
 * Events in a month, a week or a day. It reads and stores nothing: what is pressed, its host hears.
 * <calendar-view [events]="events()" newText="…New event" [canOpen]="true" (onAddEvent)="…" (onEditEvent)="…" />
 */
@Component({
  selector: 'calendar-view',
  imports: [
    CalendarDatePipe,
    CalendarWeekViewComponent,
    DatePipe,
    NgTemplateOutlet,
    SegmentsControlComponent,
    TranslatePipe,
  ],
  providers: [
    provideCalendar(
      { provide: DateAdapter, useFactory: adapterFactory },
      { dateFormatter: { provide: CalendarDateFormatter, useClass: WeekTitleDateFormatter } },
    ),
  ],
  templateUrl: './calendar-view.component.html',
  styleUrl: './calendar-view.component.css',
  encapsulation: ViewEncapsulation.None,
  host: { '[class.can-add]': '!!newText()' },
})
export class CalendarViewComponent<E extends CalendarViewEvent> {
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
  private readonly period = computed(() => VIEWS[this.view()].period(this.viewDate()));
  private readonly drawn = computed(() => drawnEvents(this.events()));
  protected readonly shown = computed(() => this.drawn().filter((event) => isWithin(event, this.period())));
  protected readonly hours = computed(() => shownHours(this.shown(), this.period()));
  /** The days of a month's weeks. */
  protected readonly weeks = computed(() => {
    const [month, today] = [this.viewDate().getMonth(), new Date()];
    const days = eachDayOfInterval(this.period()).map((date) => ({
      date,
      events: this.eventsOf(date),
      isOpen: isSameDay(date, this.viewDate()),
      isToday: isSameDay(date, today),
      isWeekend: isWeekend(date),
      isOutside: date.getMonth() !== month,
    }));
    return days.flatMap((_, place) => (place % 7 ? [] : [days.slice(place, place + 7)]));
  });
  protected readonly ofDay = computed(() => this.eventsOf(this.viewDate()));

  constructor() {
    inject(KitStyles);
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
  protected onHour(start: Date): void {
    if (this.newText()) this.onAddEvent.emit(start);
  }
  private eventsOf(day: Date): DrawnEvent<E>[] {
    const period = VIEWS.day.period(day);
    return this.shown().filter((event) => isWithin(event, period));
  }
}
