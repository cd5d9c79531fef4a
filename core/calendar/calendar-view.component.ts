import { DatePipe, NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  LOCALE_ID,
  model,
  output,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getWeekView } from 'calendar-utils';
import { adapterFactory } from 'calendar-utils/date-adapters/date-fns';
import { eachDayOfInterval, isSameDay, isToday, isWeekend, max, min, startOfDay } from 'date-fns';
import { SegmentsControlComponent } from '../forms/segments-control.component';
import { inTurn } from '../lists/in-turn';
import { isSame } from '../panes/changes';
import { KitStyles } from '../styles/kit/kit-styles';
import {
  type CalendarPeriod,
  type CalendarViewName,
  MONDAY,
  openDay,
  type ViewDate,
  VIEWS,
  wholeDay,
} from './calendar-period';
import { type CalendarViewEvent, type DrawnEvent, drawnEvents, eventsOf, isWithin, shownHours } from './drawn-events';
import { EventDrag } from './event-drag';

/** In pixels: what a finger still meets. */
const ROW_HEIGHT = 20;

/** So many events are drawn with the view itself, and then at once. More would keep a phone busy for a second. */
const FIRST = 20;
const PART = 60;

/**
 * Events in a month, a week or a day. It reads and stores nothing: what is pressed or moved, its host hears.
 * <calendar-view [events]="events()" newText="…New event" [canOpen]="true" (onAddEvent)="…" (onEditEvent)="…" />
 * Where the events are read for each period by itself: (onViewDateChange)="period.set($event)"
 */
@Component({
  selector: 'calendar-view',
  imports: [DatePipe, NgTemplateOutlet, SegmentsControlComponent, TranslatePipe],
  templateUrl: './calendar-view.component.html',
  styleUrl: './calendar-view.component.css',
  encapsulation: ViewEncapsulation.None,
  host: { '[style.--hour.px]': 'hourHeight()', '[class.can-move]': 'canMove()' },
})
export class CalendarViewComponent<E extends CalendarViewEvent> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly events = input<readonly E[]>([]);
  /** They are on their way: a day without any may not stay so. */
  readonly isLoading = input(false);
  /** Tells that a search or filter has left no event: a translation key. Else the days look free. */
  readonly emptyText = input<string>();
  /** What a press beside the events makes: a translation key. Without one it makes nothing. */
  readonly newText = input<string>();
  /** Events can be pressed. */
  readonly canOpen = input(false);
  /** Events can be dragged to another time, and made longer or shorter. */
  readonly canMove = input(false);
  /** Names begin with the time. */
  readonly showTimes = input(true);
  /** The first and last hour that a day shows; an event beyond them brings its own. */
  readonly dayStart = input(7);
  readonly dayEnd = input(22);
  /** Closed weekdays, 0 is Sunday: they are left out, and stepped over, unless something falls on them. */
  readonly excludeDays = input<readonly number[]>([]);
  /** How many rows an hour is divided into. */
  readonly hourSegments = input(2);
  /** Without hours a week lists its events below their days. */
  readonly showHours = input(true);
  readonly showViewModes = input(true);
  readonly view = model<CalendarViewName>('day');
  readonly viewDate = model<ViewDate>({ date: new Date() });

  /** The start that is proposed for a new event. */
  readonly onAddEvent = output<Date>();
  readonly onEditEvent = output<E>();
  /** A copy with its new times. It is drawn there until there are new `events`: also when it could not be stored. */
  readonly onEventEdited = output<E>();
  /** Tells the first period too. */
  readonly onViewDateChange = output<CalendarPeriod>();

  protected readonly views = [
    { id: 'month', text: 'calendar-view.component.html.Month' },
    { id: 'week', text: 'calendar-view.component.html.Week' },
    { id: 'day', text: 'calendar-view.component.html.Day' },
  ];
  /** In which weekdays have their names: perhaps not that of the page. */
  protected readonly locale = inject(LOCALE_ID);
  protected readonly title = computed(() => VIEWS[this.view()].title);
  private readonly now = signal(new Date());
  private readonly today = computed(() => startOfDay(this.now()).getTime());

  private readonly drawn = computed(() => drawnEvents(this.events()));
  /** Not where something is planned all the same. What is never open hides no day. */
  private readonly isClosed = (day: Date): boolean => {
    const weekdays = new Set(this.excludeDays());
    return weekdays.has(day.getDay()) && weekdays.size < 7 && !eventsOf(day, this.drawn()).length;
  };
  /** The day that is shown, or one of the week or month. */
  protected readonly day = computed(() => {
    const { date, step } = this.viewDate();
    return this.view() === 'day' ? openDay(date, this.isClosed, step) : date;
  });
  private readonly allDays = computed(() => eachDayOfInterval(VIEWS[this.view()].drawn(this.day())));
  /** The weekdays that are left out. */
  private readonly closed = computed(() => {
    const open = new Set(this.allDays().flatMap((day) => (this.isClosed(day) ? [] : [day.getDay()])));
    return this.excludeDays().filter((weekday) => !open.has(weekday));
  });
  private readonly days = computed(() => this.allDays().filter((day) => !this.closed().includes(day.getDay())));
  private readonly shown = computed(() => {
    const days = this.days().map(wholeDay);
    return this.drawn().filter((event) => days.some((day) => isWithin(event, day)));
  });
  /** How many are on the page so far: the others follow one part after the other while it stays free. */
  private readonly count = linkedSignal({
    source: () => `${this.view()} ${this.allDays()[0]!.getTime()}`,
    computation: () => FIRST,
  });
  private readonly ready = computed(() => this.shown().slice(0, this.count()));
  protected readonly ofDay = computed(() => eventsOf(this.day(), this.shown()));
  protected readonly hourHeight = computed(() => Math.max(2, this.hourSegments()) * ROW_HEIGHT);
  /** What the pointer has taken along. */
  protected readonly drag = new EventDrag(this.events, {
    element: this.host,
    days: this.days,
    hourHeight: this.hourHeight,
    hourSegments: this.hourSegments,
  });
  /** The days of a month's weeks, or of the one week that is shown without hours. */
  protected readonly weeks = computed(() => {
    const days = this.days().map((date) => ({
      date,
      events: eventsOf(date, this.ready()),
      isOpen: isSameDay(date, this.day()),
      isToday: date.getTime() === this.today(),
      isWeekend: isWeekend(date),
      isOutside: date.getMonth() !== this.day().getMonth(),
    }));
    const length = 7 - new Set(this.closed()).size;
    return days.flatMap((_, place) => (place % length ? [] : [days.slice(place, place + length)]));
  });

  private readonly hours = computed(() =>
    shownHours(this.shown(), this.days(), { first: Math.floor(this.dayStart()), last: Math.floor(this.dayEnd()) }),
  );
  /** The days of a week, or the one day: their hours in rows, and where each event stands. */
  protected readonly columns = computed(() => {
    const ready = new Set(this.ready());
    return this.places().map((column) => ({
      ...column,
      events: column.events.filter(({ event }) => ready.has(event)),
      isToday: column.date.getTime() === this.today(),
    }));
  });
  private readonly places = computed(() => this.placed(this.shown()));
  /** By itself: the others keep their places while one is moved. */
  protected readonly movedPlaces = computed(() => {
    const moved = this.drag.moved();
    return moved && this.placed([moved]).map(({ events }) => events);
  });
  /** How far down now is; undefined outside of the shown hours. */
  protected readonly nowTop = computed(() => {
    const { first, last } = this.hours();
    const hour = this.now().getHours() + this.now().getMinutes() / 60;
    return hour >= first && hour < last + 1 ? (hour - first) * this.hourHeight() : undefined;
  });

  constructor() {
    inject(KitStyles);
    const addPart = () => this.count.update((count) => count + PART);
    afterRenderEffect((onCleanup) => {
      if (this.count() < this.shown().length) onCleanup(inTurn(addPart));
    });
    const timer = setInterval(() => this.now.set(new Date()), 60_000);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
    // A week may be wider than its place: it begins at today or the day that one has come from, the weeks after it at
    // their first day.
    let viewBefore: CalendarViewName | undefined;
    afterRenderEffect(() => {
      const isNextWeek = viewBefore === 'week' && !isToday(this.day());
      const place = isNextWeek ? 0 : this.days().findIndex((day) => isSameDay(day, this.day()));
      viewBefore = this.view();
      if (this.view() === 'week') requestAnimationFrame(() => this.beginAt(place));
    });
    const period = computed(
      () => {
        const { period, drawn } = VIEWS[this.view()];
        // Something may be planned on the closed days that were stepped over.
        const passed = [this.viewDate().date, this.day()];
        return { ...period(this.day()), drawn: { start: drawn(min(passed)).start, end: drawn(max(passed)).end } };
      },
      { equal: isSame },
    );
    effect(() => this.onViewDateChange.emit(period()));
  }

  /** In a day's list: what begins or ends on another day names that day. */
  protected timeFormat(moment: Date): string {
    return isSameDay(moment, this.day()) ? 'shortTime' : 'd/M';
  }
  /** Called when the page is about to be laid out: asked for earlier, its places would keep it busy twice. */
  private beginAt(place: number): void {
    const [first, shown] = [0, place].map((at) => this.host.querySelectorAll<HTMLElement>('.cal-header')[at]);
    if (first && shown) this.host.querySelector('.cal-week-view')!.scrollLeft = shown.offsetLeft - first.offsetLeft;
  }
  protected onView(view: unknown): void {
    this.viewDate.set({ date: this.day() });
    this.view.set(view as CalendarViewName);
  }
  protected onStep(step: 1 | -1): void {
    this.viewDate.set({ date: VIEWS[this.view()].add(this.day(), step), step });
  }
  protected onToday(): void {
    this.viewDate.set({ date: new Date() });
  }
  /** On a whole day the next full hour is proposed. */
  protected onAddOn(day: Date): void {
    const start = startOfDay(day);
    start.setHours((new Date().getHours() + 1) % 24);
    this.onAddEvent.emit(start);
  }

  protected async onGrab(press: PointerEvent, event: DrawnEvent<E>, edge?: 'start' | 'end'): Promise<void> {
    if (!this.canMove() || press.button) return;
    const moved = await this.drag.follow(press, event, edge);
    if (!moved || !this.host.isConnected) return;
    const isSame = moved.start.getTime() === event.start.getTime() && moved.end.getTime() === event.end.getTime();
    // In a day, what stays within its hour was rather meant to be opened.
    if (this.view() === 'day' && moved.start.getHours() === event.start.getHours()) {
      this.drag.moved.set(undefined);
      this.onEditEvent.emit(event.meta);
    } else if (isSame) {
      this.drag.moved.set(undefined);
    } else {
      this.onEventEdited.emit(moved.meta);
    }
  }

  protected movedOn(day: Date): DrawnEvent<E>[] {
    const moved = this.drag.moved();
    return moved ? eventsOf(day, [moved]) : [];
  }
  protected colorOf(event: CalendarViewEvent): string | undefined {
    return event.color ?? event.calendar?.color;
  }
  /** Finds places for events side by side: day by day, or each day would look through those of all. */
  private placed(events: DrawnEvent<E>[]) {
    const { first, last } = this.hours();
    const height = (last + 1 - first) * this.hourHeight();
    return this.days().flatMap((day) => {
      const { hourColumns } = getWeekView(adapterFactory(), {
        ...MONDAY,
        events: eventsOf(day, events),
        viewDate: day,
        viewStart: day,
        viewEnd: day,
        dayStart: { hour: first, minute: 0 },
        dayEnd: { hour: last, minute: 59 },
        hourSegments: this.hourSegments(),
        segmentHeight: this.hourHeight() / this.hourSegments(),
        minimumEventHeight: ROW_HEIGHT, // also without any length it can be read and pressed
      });
      type Place = Omit<(typeof hourColumns)[number]['events'][number], 'event'> & { event: DrawnEvent<E> };
      // What is too short to be read is drawn higher than it is, and would reach out of the last hour.
      const fitted = (place: Place) => ({ ...place, top: Math.min(place.top, height - place.height) });
      return hourColumns.map((column) => ({ ...column, events: (column.events as Place[]).map(fitted) }));
    });
  }
}
