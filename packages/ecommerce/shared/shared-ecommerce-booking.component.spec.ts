import { HttpErrorResponse } from '@angular/common/http';
import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { findByRole, findByText, getAllByRole, getByRole, queryByRole, queryByText } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { provideTranslateService } from '@ngx-translate/core';
import { standInApi } from '@velko/core/testing/stand-in-api';
import type { BookingSelection } from '@velko/records/booking';
import { getHourSegments } from './booking-times';
import { SharedEcommerceBookingComponent } from './shared-ecommerce-booking.component';

const hut = {
  resourceId: 7,
  name: 'The sauna',
  startTime: '10:00:00',
  endTime: '18:00:00',
  ...{ monday: true, tuesday: true, wednesday: true, thursday: true, friday: true, saturday: false, sunday: false },
};
const planned = { articleResourceGuid: 'p', resourceId: 7, resource: hut, type: 1, calendarViewType: 2 };
const free = { articleResourceGuid: 'f', resourceId: 7, resource: hut, type: 2, calendarViewType: 1 };
const slot = (id: number, at: string, to: string, more: object = {}) => ({
  resourceSlotId: id,
  startDate: new Date(`2027-01-${at}`).toISOString(),
  endDate: new Date(`2027-01-${to}`).toISOString(),
  ...more,
});

/** Friday 1 January 2027, 11:30. */
async function open(articleResources: object[], times: Record<string, object[]>, inputs: object = {}) {
  vi.useFakeTimers({ now: new Date(2027, 0, 1, 11, 30), toFake: ['Date'] });
  const requests = standInApi({
    'GET ecommerce/api/articleResources/a': () =>
      articleResources.map((each, articleResourceId) => ({ articleResourceId, ...each })),
    'GET ecommerce/api/articleResourceSlots/resourceSlots/p': () => times['p'],
    'GET ecommerce/api/articleResourceSlotRules/free/f': () => times['f'],
  });
  TestBed.configureTestingModule({ providers: [provideTranslateService(), { provide: LOCALE_ID, useValue: 'sv' }] });
  const fixture = TestBed.createComponent(SharedEcommerceBookingComponent);
  for (const [name, value] of Object.entries({ selectedArticle: { articleGuid: 'a' }, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  const chosen = vi.fn<(selection: BookingSelection) => void>();
  fixture.componentInstance.onResourceSlotSelected.subscribe(chosen);
  await fixture.whenStable();
  const view = fixture.nativeElement as HTMLElement;
  const press = async (name: RegExp) => {
    await userEvent.click(await findByRole(view, 'button', { name }));
    await fixture.whenStable();
  };
  const periods = requests.slice(1).map((request) => {
    const { searchParams } = new URL(request.replace(/^GET /, 'http://localhost/'));
    return [searchParams.get('startDate')!, searchParams.get('endDate')!].map((date) => new Date(date));
  });
  return { view, press, chosen, periods, requests };
}
afterEach(() => vi.useRealTimers());

it('offers planned times while they have places, the latest first, and looks a year ahead for ten', async () => {
  const times = [
    slot(1, '01T10:00', '01T12:00', { name: 'Morning', capacity: 3, reservations: 2 }),
    slot(2, '02T10:00', '02T12:00', { name: 'Evening', capacity: 3, reservations: 3 }),
    slot(3, '03T10:00', '04T12:00', { name: 'Closed', capacity: 0, reservations: 0 }),
    slot(4, '01T09:00', '01T11:00', { name: 'Over', capacity: 3, reservations: 0 }),
  ];
  const { view, chosen, press, periods } = await open([{ ...planned, showCalendarEventName: true }], { p: times });
  await findByText(view, 'Morning');
  expect(periods.map(([from, to]) => Math.round((to!.getTime() - from!.getTime()) / (7 * 24 * 3600_000)))).toEqual([
    1, 2, 4, 8, 16, 32, 52,
  ]);
  const rows = getAllByRole(view, 'listitem').map(({ textContent }) => textContent.replace(/\s+/g, ' '));
  expect(rows.map((row) => /Closed|Evening|Morning/.exec(row)?.[0])).toEqual(['Closed', 'Evening', 'Morning']);
  expect(rows.map((row) => /Fully booked|Remaining places: \d/.exec(row)?.[0].replace(/.*: /, ''))).toEqual([
    'Fully booked',
    'Fully booked',
    '1',
  ]);
  await press(/Book/);
  expect(chosen.mock.lastCall?.[0].resourceSlot).toMatchObject({
    ...{ resourceId: 7, resourceSlotId: 1, type: 2, name: 'Morning', startDate: times[0]!.startDate },
  });
});

it('offers what rules leave free, without what has begun, and never tells who has the rest', async () => {
  const times = [
    slot(0, '01T11:00', '01T12:00'),
    slot(0, '01T12:00', '01T13:00'),
    slot(5, '01T13:00', '01T14:00', { name: 'Hanna Falk' }),
  ];
  const both = { ...free, calendarViewType: 3, showOnlyBookable: true, showCalendarEventName: true };
  const { view, press, chosen, periods } = await open([both], { f: times });
  expect(periods).toEqual([[new Date(2026, 11, 28), new Date(2027, 0, 3, 23, 59, 59)]]);
  expect(queryByText(view, '11:00-12:00')).toBeNull();
  expect(getByRole(view, 'button', { name: /Booked/ })).toHaveProperty('disabled', true);
  expect(view.textContent).not.toContain('Hanna');
  await press(/12:00-13:00/);
  const { resourceSlot, articleResource } = chosen.mock.lastCall![0];
  expect(resourceSlot).toEqual({ resourceId: 7, resourceSlotId: 0, resource: hut, type: 2, ...times[1] });
  expect(articleResource).toMatchObject(both);
  await press(/Rows/);
  await findByText(view, /Fully booked/);
  expect(view.textContent).not.toContain('Hanna');
});

it('shows who runs the shop by whom a time is taken, and lets them enter what has been', async () => {
  const times = [slot(5, '01T13:00', '01T14:00', { name: 'Hanna Falk' }), slot(0, '01T10:00', '01T11:00')];
  const calendar = { ...free, showCalendarEventName: true };
  const { view, press, chosen } = await open([calendar], { f: times }, { isForShop: true });
  await findByText(view, /Hanna Falk/);
  await press(/10:00-11:00/);
  expect(chosen.mock.lastCall?.[0].resourceSlot).toMatchObject(times[1]!);
  await press(/Rows/);
  await findByText(view, /Hanna Falk/);
});

it('says of a service without a resource that it has no places', async () => {
  const { view } = await open([], {});
  await findByText(view, /No available places found/);
});

it('says when another week could not be read, and reads it again', async () => {
  const answers = [[slot(0, '01T12:00', '01T13:00')], undefined, [slot(0, '04T12:00', '04T13:00')]];
  const times = {
    get f() {
      const answer = answers.shift();
      if (!answer) throw new HttpErrorResponse({ status: 503 });
      return answer;
    },
  };
  const { view, press } = await open([free], times);
  await press(/Next/);
  await press(/Try again/);
  await findByText(view, '12:00-13:00');
  expect(queryByText(view, /Try again/)).toBeNull();
});

it('lets people choose between several resources, each with its own days and hours', async () => {
  const boat = {
    ...hut,
    name: 'Boat',
    saturday: true,
    startTime: '12:00:00',
    endTime: '00:00:00',
    description: 'a\nb',
  };
  const { view, press } = await open([free, { ...free, resource: boat }], { f: [] });
  const shown = () => [
    view.querySelectorAll('.cal-header').length,
    view.querySelector('.cal-time')!.textContent.trim(),
    [...view.querySelectorAll('.cal-time')].at(-1)!.textContent.trim(),
  ];
  expect(shown()).toEqual([5, '10:00', '18:00']);
  expect(queryByRole(view, 'button', { name: /Rows/ })).toBeNull();
  await press(/Boat/);
  expect(shown()).toEqual([6, '12:00', '23:00']);
  expect(view.querySelector('.resource-description')?.innerHTML).toContain('a<br>b');
});

it.each([
  { minutes: [], rows: 1 },
  { minutes: [60, 120], rows: 1 },
  { minutes: [60, 20], rows: 3 },
  { minutes: [45, 50], rows: 6 },
  { minutes: [7], rows: 1 },
])('divides an hour by what lasts $minutes minutes into $rows', ({ minutes, rows }) => {
  const times = minutes.map((length) =>
    slot(1, '01T10:00', `01T${10 + Math.floor(length / 60)}:${`${length % 60}`.padStart(2, '0')}`),
  );
  expect(getHourSegments(times)).toBe(rows);
});
