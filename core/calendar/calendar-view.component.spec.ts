import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { findByText, getByLabelText, getByRole, getByText, queryByText } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { provideTranslateService } from '@ngx-translate/core';
import { CalendarViewComponent } from './calendar-view.component';

const event = (title: string, start: string, end = start) => ({
  title,
  startDate: new Date(start).toISOString(),
  endDate: new Date(end).toISOString(),
  calendar: { name: 'Matches', color: '#2446b8' },
});

/** Opens on 1 January 2027, a Friday, at 14:20. */
async function open(events: readonly object[] = [], inputs: Record<string, unknown> = {}) {
  vi.useFakeTimers({ now: new Date(2027, 0, 1, 14, 20), toFake: ['Date'] });
  TestBed.configureTestingModule({ providers: [provideTranslateService(), { provide: LOCALE_ID, useValue: 'sv' }] });
  const fixture = TestBed.createComponent(CalendarViewComponent);
  for (const [name, value] of Object.entries({ events, ...inputs })) fixture.componentRef.setInput(name, value);
  const [added, opened] = [vi.fn<(start: Date) => void>(), vi.fn()];
  fixture.componentInstance.onAddEvent.subscribe(added);
  fixture.componentInstance.onEditEvent.subscribe(opened);
  await fixture.whenStable();
  const view = fixture.nativeElement as HTMLElement;
  const press = async (name: RegExp) => {
    await userEvent.click(getByRole(view, 'button', { name }));
    await fixture.whenStable();
  };
  return { view, press, added, opened, title: () => getByRole(view, 'heading', { level: 2 }).textContent };
}
afterEach(() => vi.useRealTimers());

it('names its periods, and steps through them', async () => {
  const { press, title } = await open();
  expect(title()).toBe('fredag 1 januari 2027');
  await press(/Week/);
  expect(title()).toBe('vecka 53 - 2027'); // the year of the day, not that of its week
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
