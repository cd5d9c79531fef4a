import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { findByText, getByLabelText, getByRole, getByText, getByTitle, queryByText } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { provideTranslateService } from '@ngx-translate/core';
import { CalendarViewComponent } from './calendar-view.component';

const event = (title: string, start: string, end = start) => ({
  id: title,
  title,
  startDate: new Date(start).toISOString(),
  endDate: new Date(end).toISOString(),
  calendar: { name: 'Matches', color: '#2446b8' },
});

const day = (date: Date) => date.toLocaleDateString('sv');

/** Opens on 1 January 2027, a Friday, at 14:20. */
async function open(events: readonly object[] = [], inputs: Record<string, unknown> = {}) {
  vi.useFakeTimers({ now: new Date(2027, 0, 1, 14, 20), toFake: ['Date'] });
  TestBed.configureTestingModule({ providers: [provideTranslateService(), { provide: LOCALE_ID, useValue: 'sv' }] });
  const fixture = TestBed.createComponent(CalendarViewComponent);
  for (const [name, value] of Object.entries({ events, ...inputs })) fixture.componentRef.setInput(name, value);
  const [added, opened, moved, shown] = [vi.fn<(start: Date) => void>(), vi.fn(), vi.fn(), vi.fn()];
  fixture.componentInstance.onAddEvent.subscribe(added);
  fixture.componentInstance.onEditEvent.subscribe(opened);
  fixture.componentInstance.onEventEdited.subscribe(moved);
  fixture.componentInstance.onViewDateChange.subscribe(({ start, end, drawn }) =>
    shown(...[start, end, drawn!.start, drawn!.end].map(day)),
  );
  await fixture.whenStable();
  const view = fixture.nativeElement as HTMLElement;
  const press = async (name: RegExp) => {
    await userEvent.click(getByRole(view, 'button', { name }));
    await fixture.whenStable();
  };
  return {
    fixture,
    view,
    press,
    added,
    opened,
    moved,
    shown,
    title: () => view.querySelector('h2[lang=sv]')!.textContent, // read out as what it is, on English pages too
  };
}
afterEach(() => vi.useRealTimers());

it('names its periods, and steps through them', async () => {
  const { press, title } = await open();
  expect(title()).toBe('fredag 1 januari 2027');
  await press(/Week/);
  expect(title()).toBe('vecka 53 - 2026'); // the year of the week, not that of the day
  await press(/Next/);
  expect(title()).toBe('vecka 1 - 2027');
  await press(/Month/);
  expect(title()).toBe('januari 2027');
  await press(/Previous/);
  expect(title()).toBe('december 2026');
  await press(/Today/);
  expect(title()).toBe('januari 2027');
});

it.each([
  { events: [], first: '07:00', last: '22:00' },
  { events: [event('Fish', '2027-01-01T05:30', '2027-01-01T06:30')], first: '05:00', last: '22:00' },
  { events: [event('Party', '2027-01-01T23:10')], first: '07:00', last: '23:00' },
  { events: [event('Party', '2026-12-31T22:00', '2027-01-01T02:00')], first: '00:00', last: '22:00' },
  { events: [event('Party', '2026-12-31T22:00', '2027-01-01T00:00')], first: '07:00', last: '22:00' },
  { events: [event('Fair', '2026-12-30T09:00', '2027-01-03T17:00')], first: '07:00', last: '22:00' },
  { events: [event('Fish', '2027-01-02T05:30', '2027-01-02T06:30')], first: '07:00', last: '22:00' },
])('shows the hours that the day’s events need: $first to $last', async ({ events, first, last }) => {
  const { view } = await open(events);
  const hours = [...view.querySelectorAll('.cal-time')].map((hour) => hour.textContent.trim()).filter(Boolean);
  const whole = hours.filter((hour) => hour.endsWith(':00'));
  expect([whole[0], whole.at(-1)]).toEqual([first, last]);
});

it('opens events, also those without length, and shows their names as text', async () => {
  const events = [
    event('<i>Cup</i> & more', '2027-01-01T10:00'),
    event('Over', '2027-01-01T12:00', '2027-01-01T11:00'),
  ];
  const { press, view, opened } = await open(events, { canOpen: true });
  expect(view.querySelector('.cal-event b')?.textContent).toBe('10:00');
  expect([...view.querySelectorAll<HTMLElement>('.cal-place')].map(({ style }) => style.height)).toEqual([
    '20px',
    '20px',
  ]);
  await press(/10:00 <i>Cup<\/i> & more/);
  expect(opened).toHaveBeenCalledExactlyOnceWith(events[0]);
});

it('leaves the keyboard at its event while others, and their days, come and go', async () => {
  const dance = event('Dance', '2027-01-01T20:00');
  const { fixture, view } = await open([dance], { view: 'week', canOpen: true, excludeDays: [1, 2, 3] });
  document.body.append(view);
  const button = getByTitle(view, 'Dance');
  button.focus();
  for (const others of [[event('Brunch', '2027-01-01T10:00')], [event('Repairs', '2026-12-29T10:00')], []]) {
    fixture.componentRef.setInput('events', [...others, { ...dance }]);
    await fixture.whenStable();
    expect(document.activeElement).toBe(button);
    expect(button.textContent).toContain('Dance');
  }
});

it('lists a day’s events below the month, from Monday on', async () => {
  const late = event('Dance', '2027-01-02T20:00', '2027-01-03T00:00');
  const { press, view } = await open([late, event('Brunch', '2027-01-02T10:00', '2027-01-02T12:00')]);
  await press(/Month/);
  expect([...view.querySelectorAll('th')].map((day) => day.textContent)[0]).toBe('mån');
  const list = view.querySelector<HTMLElement>('.day-list')!;
  getByText(list, /No events/);
  await userEvent.click(getByLabelText(view, 'lördag 2 januari'));
  await findByText(list, 'Dance');
  expect([...list.querySelectorAll('.name-label')].map((name) => name.textContent)).toEqual(['Brunch', 'Dance']);
  await userEvent.click(getByLabelText(view, 'söndag 3 januari'));
  await findByText(list, /No events/);
  expect(queryByText(list, 'Dance')).toBeNull();
});

it('draws all events of a crowded month and week, though not at once', async () => {
  const crowd = Array.from({ length: 200 }, (_, place) => event(`Trip ${place}`, `2027-01-0${1 + (place % 3)}T10:00`));
  const { press, view } = await open(crowd, { view: 'month' });
  const drawn = () => view.querySelectorAll('.cal-event').length;
  expect(drawn()).toBeLessThan(200);
  await expect.poll(drawn).toBe(200);
  await press(/Week/);
  await expect.poll(drawn).toBe(200);
});

it('proposes the start of a new event where one may be made', async () => {
  const { press, view, added } = await open([], { newText: 'New event' });
  await userEvent.click(view.querySelectorAll('.cal-half-hour')[5]!);
  await press(/Month/);
  await press(/New event 9 januari/);
  vi.setSystemTime(new Date(2027, 0, 1, 23, 30));
  await press(/New event 9 januari/);
  expect(added.mock.calls.flat()).toEqual([
    new Date(2027, 0, 1, 9, 30),
    new Date(2027, 0, 9, 15),
    new Date(2027, 0, 9, 0),
  ]);
});

it('makes and opens nothing for whoever only looks', async () => {
  const { view, added, opened, press } = await open([event('Cup', '2027-01-01T10:00', '2027-01-01T11:00')]);
  await userEvent.click(view.querySelector('.cal-event')!);
  expect(view.querySelector('.cal-half-hour')).toBeNull();
  await press(/Month/);
  await userEvent.click(view.querySelector('.cal-event')!);
  expect([added, opened].map(({ mock }) => mock.calls)).toEqual([[], []]);
});

it('tells each period, and steps over closed days in the direction of the step', async () => {
  const { press, shown, title, view } = await open([], { view: 'week', excludeDays: [0, 6] });
  expect([...view.querySelectorAll('.cal-header span')].map(({ textContent }) => textContent).join()).toBe(
    '28,29,30,31,1',
  );
  await press(/Month/);
  expect(view.querySelectorAll('.cal-month-view tr')[1]!.querySelectorAll('td')).toHaveLength(5);
  await press(/Day/);
  await press(/Next/);
  expect(title()).toBe('måndag 4 januari 2027');
  await press(/Previous/);
  expect(title()).toBe('fredag 1 januari 2027');
  expect(shown.mock.calls).toEqual([
    ['2026-12-28', '2027-01-03', '2026-12-28', '2027-01-03'],
    ['2027-01-01', '2027-01-31', '2026-12-28', '2027-01-31'],
    ['2027-01-01', '2027-01-01', '2027-01-01', '2027-01-01'],
    // What was stepped over is drawn too, where something is planned there.
    ['2027-01-04', '2027-01-04', '2027-01-02', '2027-01-04'],
    ['2027-01-01', '2027-01-01', '2027-01-01', '2027-01-03'],
  ]);
});

it('shows a closed day on which something is planned', async () => {
  const events = [event('Regatta', '2027-01-03T10:00')];
  const { fixture, press, title, view } = await open([], { excludeDays: [0, 6] });
  await press(/Next/);
  expect(title()).toBe('måndag 4 januari 2027');
  fixture.componentRef.setInput('events', events); // read for the days that were stepped over
  await fixture.whenStable();
  expect(title()).toBe('söndag 3 januari 2027');
  await press(/Previous/);
  expect(title()).toBe('fredag 1 januari 2027');
  for (const name of [/Week/, /Month/]) {
    await press(name);
    getByTitle(view, 'Regatta');
    expect(view.querySelectorAll('.cal-header, th')).toHaveLength(6);
  }
});

it('hides no day where none is open, and no hour where the last one comes before the first', async () => {
  const { view } = await open([], { view: 'week', excludeDays: [0, 1, 2, 3, 4, 5, 6], dayStart: 18, dayEnd: 2 });
  expect(view.querySelectorAll('.cal-header')).toHaveLength(7);
  expect(view.querySelectorAll('.cal-time')).toHaveLength(24);
});

it('lists a week’s times below their days where hours say nothing', async () => {
  const times = [event('10:00-12:00', '2027-01-01T10:00', '2027-01-01T12:00'), event('Booked', '2027-01-02T10:00')];
  const { view, opened } = await open([times[0]!, { ...times[1], isTaken: true }], {
    view: 'week',
    showHours: false,
    showTimes: false,
    canOpen: true,
  });
  await userEvent.click(getByRole(view, 'button', { name: 'Booked' }));
  await userEvent.click(getByRole(view, 'button', { name: '10:00-12:00' }));
  expect(opened).toHaveBeenCalledExactlyOnceWith(times[0]);
});

describe('moving', () => {
  /** Columns of 100 pixels; hours begin at the top, 40 pixels each. */
  beforeEach(() => {
    vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
      const place = [...document.querySelectorAll('.cal-day-column')].indexOf(this);
      return new DOMRect(place * 100, 0, 100, 960);
    });
  });
  afterEach(() => vi.restoreAllMocks());

  const at = (name: string, clientX: number, clientY: number) =>
    new MouseEvent(name, { bubbles: true, clientX, clientY });
  async function drag(what: Element, [x, y]: [number, number], [toX, toY]: [number, number]) {
    what.dispatchEvent(at('pointerdown', x, y));
    document.dispatchEvent(at('pointermove', toX, toY));
    document.dispatchEvent(at('pointerup', toX, toY));
    await Promise.resolve();
  }

  const cup = event('Cup', '2027-01-01T10:00', '2027-01-01T11:00');
  const moment = event('Delivery', '2027-01-01T10:00');
  it.each([
    { what: 'another day and time', record: cup, by: [-100, 63], start: '2026-12-31T11:30', end: '2026-12-31T12:30' },
    { what: 'without a length', record: moment, by: [0, 40], start: '2027-01-01T11:00', end: '2027-01-01T11:00' },
    { what: 'its end', record: cup, edge: 1, by: [0, 40], start: '2027-01-01T10:00', end: '2027-01-01T12:00' },
    { what: 'its start, as far as its end', record: cup, edge: 0, by: [0, 90], start: '2027-01-01T11:00' },
  ])('takes an event along: $what', async ({ record, edge, by: [x, y], start, end = record.endDate }) => {
    const { view, moved, fixture } = await open([record], { view: 'week', canOpen: true, canMove: true });
    document.body.append(view);
    const [event, ...edges] = view.querySelectorAll('.cal-event, .cal-edge');
    await drag(edge === undefined ? event! : edges[edge]!, [450, 130], [450 + x!, 130 + y!]);
    await fixture.whenStable();
    const [startDate, endDate] = [start, end].map((time) => new Date(time).toISOString());
    expect(moved).toHaveBeenCalledExactlyOnceWith({ ...record, startDate, endDate });
  });

  it('opens what stays within its hour of a day, and moves nothing for who only looks', async () => {
    const { view, moved, opened, fixture } = await open([cup], { canOpen: true, canMove: true });
    document.body.append(view);
    await drag(view.querySelector('.cal-event')!, [50, 130], [50, 150]);
    expect(opened).toHaveBeenCalledExactlyOnceWith(cup);
    fixture.componentRef.setInput('canMove', false);
    await drag(view.querySelector('.cal-event')!, [50, 130], [50, 250]);
    expect(moved).not.toHaveBeenCalled();
  });
});
