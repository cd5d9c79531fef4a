import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AuthService } from '@velko/core/auth/auth.service';
import { openScreen } from '@velko/core/testing/open-screen';
import { calendarRoutes } from './calendar.routes';

type Row = Record<string, unknown>;
/**
 * Cut from an ISO string, so this is the day in UTC, like the "Z" times built from it.
 */
const today = new Date().toISOString().slice(0, 10);
/**
 * The guid follows from the id: 2 gives 'c2'. The addresses in the answer table count on this.
 */
const calendar = (id: number, name: string, color: string) => ({
  appletCalendarId: id,
  appletCalendarGuid: `c${id}`,
  name,
  color,
  systemTags: 'p1',
});
const person = (id: number, name: string) => ({ subscriptionMemberId: id, user: { name } });

let calendars: Row[];
let requests: string[];
const bodies: Row[] = [];
/**
 * `void` drops the new length that `push` returns, so a handler that is just `keep` answers with
 * nothing.
 */
const keep = (body: string) => void bodies.push(JSON.parse(body) as Row);

/** The calendars of a project "p1": one with a match today, one with a training. */
async function open(rights = ['read', 'create', 'edit', 'delete'], answers: Record<string, () => unknown> = {}) {
  // The array is a constant shared by the tests, so it is emptied in place; bodies left from an
  // earlier test would spoil the counts.
  bodies.length = 0;
  calendars = [calendar(1, 'Matches', '#0000ff'), calendar(2, 'Training', '#00ff00')];
  // One number sets the event's id, its guid and its calendar: 2 gives 'e2' in calendar 2. The
  // black in `calendar` differs from the colours in the list, so a test that expects '#0000ff'
  // proves that the mark comes from the list.
  const event = (id: number, title: string) => ({
    appletCalendarEventId: id,
    appletCalendarEventGuid: `e${id}`,
    appletCalendarId: id,
    title,
    startDate: `${today}T10:00:00Z`,
    endDate: `${today}T11:00:00Z`,
    notificationTime: 60,
    calendar: { color: '#000000' },
  });
  const area: Partial<AppletArea> = {
    applet: signal({ appletId: 7, appletGuid: 'a1' } as never),
    scope: signal('p1'),
    // Rights are compared by name, so `open(['read'])` refuses 'create', 'edit' and 'delete'.
    hasPermission: (right) => rights.includes(right),
  };
  // Has to come before anything is injected, since TestBed refuses further configuration once it
  // is in use.
  TestBed.configureTestingModule({ providers: [{ provide: AppletArea, useValue: area }] });
  // The answers are functions, so they read `calendars` when a request arrives and not when the
  // table is built. A test's own `answers` are spread last and replace entries with the same key.
  requests = await openScreen('/', calendarRoutes, {
    'GET api/appletcalendars/a1': () => calendars,
    'GET api/appletcalendars/details/c1': () => calendars[0],
    'GET api/appletcalendars/details/c3': () => calendars[2],
    'GET api/appletcalendarevents/c1': () => [event(1, 'Cup')],
    'GET api/appletcalendarevents/c2': () => [event(2, 'Girls 12')],
    'GET api/appletcalendarevents/c3': () => [],
    'GET api/appletcalendarevents/details/e2': () => event(2, 'Girls 12'),
    'GET api/appletobjects/a1': () => [{ appletObjectId: 5, name: 'News' }],
    'GET api/subscriptionmembers/s1': () => [person(1, 'Maj'), person(2, 'Omar')],
    'GET api/appletcalendarsubscribers/c1': () => [
      { appletCalendarSubscriberGuid: 'r1', subscriptionMemberId: 1, subscriptionMember: person(1, 'Maj') },
    ],
    'GET api/appletcalendarsubscribers/c2': () => [],
    'DELETE api/appletcalendarsubscribers/r1': () => ({}),
    'PUT api/appletcalendars/c1': (body) => {
      // The new colour is fixed here and not taken from the body; the test checks the body
      // separately.
      keep(body);
      calendars[0] = calendar(1, 'Matches', '#ff0000');
    },
    'PUT api/appletcalendars/c3': keep,
    'POST api/appletcalendars': (body) => {
      keep(body);
      // Two calendars exist already, so the pushed one lands at index 2, with id 3 and guid 'c3'.
      // The answer for 'details/c3' depends on that place.
      calendars.push(calendar(3, 'Kiosk', '#fc0d1b'));
      return calendars[2];
    },
    'POST api/appletcalendarevents': keep,
    'PUT api/appletcalendarevents/e2': keep,
    'DELETE api/appletcalendarevents/e2': () => ({}),
    ...answers,
  });
  // The guid 's1' leads to the request for subscription members in the table above.
  TestBed.inject(AuthService).user.set({ subscriptionMember: { subscription: { subscriptionGuid: 's1' } } } as never);
}
/**
 * Waits until the button is there and fails if several match, which is why some tests anchor the
 * name, as in /^Training$/.
 */
const button = (name: RegExp) => screen.findByRole('button', { name });
const press = async (name: RegExp) => userEvent.click(await button(name));
/**
 * Gives one entry for an event on the page, in document order, so comparing the list checks the
 * number of events as well as their colours.
 */
const colors = () =>
  [...document.querySelectorAll<HTMLElement>('.cal-event')].map(({ style }) => style.getPropertyValue('--mark'));
const switchedOn = () =>
  [...document.querySelectorAll('.mark-toggle > [aria-pressed=true]')].map((toggle) => toggle.textContent?.trim());
/** Opens a calendar's menu and chooses there. */
async function choose(place: number, entry: RegExp) {
  // `place` counts the menus from 0 in document order.
  await userEvent.click((await screen.findAllByTitle(/Actions/))[place]!);
  await press(entry);
}

it('keeps a calendar switched off when the list is read again, and gives events a new colour at once', async () => {
  await open();
  // Waits for the second calendar's event, so that its disappearance below means something.
  await button(/Girls 12/);
  expect(requests[0]).toBe('GET api/appletcalendars/a1?systemTags=p1');
  await press(/^Training$/);
  await waitFor(() => expect(colors()).toEqual(['#0000ff']));
  await choose(0, /Edit/);
  const color = await screen.findByLabelText(/Color/);
  await userEvent.clear(color);
  await userEvent.type(color, '#ff0000');
  await press(/Save/);
  await waitFor(() => expect(colors()).toEqual(['#ff0000']));
  // By now the list has been read again with the new colour, and Training is still off.
  expect(switchedOn()).toEqual(['Matches']);
  // Exactly one body: switching a calendar off sends no write.
  expect(bodies).toEqual([
    {
      AppletId: 7,
      AppletCalendarId: 1,
      AppletCalendarGuid: 'c1',
      Name: 'Matches',
      Description: '',
      Color: '#ff0000',
      SystemTags: 'p1',
    },
  ]);
});

it('shows a new calendar alone when all others are off, and goes on with it', async () => {
  await open();
  await press(/^Matches$/);
  await press(/^Training$/);
  await press(/New calendar/);
  // Subscribers are tied to a stored calendar, so this tab stays closed until the first save.
  expect((await button(/Notifications/)).matches(':disabled')).toBe(true);
  await userEvent.type(await screen.findByLabelText(/Name/), 'Kiosk');
  await press(/Save/);
  await screen.findByRole('heading', { name: 'Kiosk' });
  await waitFor(() => expect(switchedOn()).toEqual(['Kiosk']));
  // Id 0 stands for a calendar that is not stored yet, and the colour is the form's default, as
  // the test picks none.
  expect(bodies[0]).toMatchObject({ AppletCalendarId: 0, Name: 'Kiosk', Color: '#fc0d1b', SystemTags: 'p1' });
  expect((await button(/Notifications/)).matches(':disabled')).toBe(false);
  await userEvent.type(await screen.findByLabelText(/Description/), 'Who serves when');
  await press(/Save/);
  // The guid shows that the second save changes the calendar just made and does not make another.
  await waitFor(() => expect(bodies[1]).toMatchObject({ AppletCalendarGuid: 'c3', Name: 'Kiosk' }));
  // Waits until a read of calendars is the latest request, so the toggles are checked after the
  // second save has had its effect.
  await waitFor(() => expect(requests.at(-1)).toMatch(/^GET api\/appletcalendars/));
  expect(switchedOn()).toEqual(['Kiosk']);
});

it('makes an event of an hour in the first calendar, with its codes as they are stored', async () => {
  await open();
  await press(/Month/);
  // Day 15 exists in every month, so the test does not depend on the date it runs.
  await userEvent.click((await screen.findAllByRole('button', { name: /New event 15/ }))[0]!);
  await userEvent.type(await screen.findByLabelText(/Title/), 'Party');
  const options = (name: RegExp) => within(screen.getByLabelText(name)).getAllByRole('option');
  expect(options(/Notification/)[3]!.textContent).toMatch(/^\s*15 \S*minutes before\s*$/);
  await userEvent.selectOptions(screen.getByLabelText(/Notification/), '15');
  await userEvent.selectOptions(screen.getByLabelText(/Repeat/), '7w');
  await press(/Save/);
  await waitFor(() => expect(bodies).toHaveLength(1));
  // The times depend on the current month, so they are taken out and their distance is checked
  // instead: 3600_000 milliseconds is one hour.
  const { StartDate, EndDate, ...values } = bodies[0]!;
  expect(Date.parse(String(EndDate)) - Date.parse(String(StartDate))).toBe(3600_000);
  expect(values).toEqual({
    AppletCalendarId: 1,
    AppletCalendarEventId: 0,
    Title: 'Party',
    Description: '',
    NotificationTime: '15',
    RepeatInterval: '7w',
    TargetAppletObjectId: null,
  });
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});

// With Matches off, Training is the first calendar shown, so the event goes to 2. With both off,
// none is shown and the first of the whole list, 1, is taken and switched on by the save. In the
// last case the user picks Matches by hand, which beats the preset Training and switches Matches
// on beside it.
it.each([
  { off: [/^Matches$/], goesTo: 2, on: ['Training'] },
  { off: [/^Matches$/, /^Training$/], goesTo: 1, on: ['Matches'] },
  { off: [/^Matches$/], chosen: 'Matches', goesTo: 1, on: ['Matches', 'Training'] },
])('shows the calendar of a new event: $on', async ({ off, chosen, goesTo, on }) => {
  await open();
  for (const name of off) await press(name);
  await press(/Month/);
  await userEvent.click((await screen.findAllByRole('button', { name: /New event 15/ }))[0]!);
  await userEvent.type(await screen.findByLabelText(/Title/), 'Party');
  if (chosen) await userEvent.click(screen.getByRole('radio', { name: chosen }));
  await press(/Save/);
  await waitFor(() => expect(bodies).toMatchObject([{ AppletCalendarId: goesTo }]));
  await waitFor(() => expect(switchedOn()).toEqual(on));
});

it('moves an event to another calendar with its times untouched, and deletes one without a question', async () => {
  await open();
  await press(/Girls 12/);
  await userEvent.click(await screen.findByRole('radio', { name: 'Matches' }));
  // The empty choice is sent as null, which the body below confirms.
  await userEvent.selectOptions(screen.getByLabelText(/Notification/), '');
  await press(/Save/);
  // The times must come back as the very text that was read, not as another notation of the same
  // moment.
  const stored = { AppletCalendarEventGuid: 'e2', StartDate: `${today}T10:00:00Z`, EndDate: `${today}T11:00:00Z` };
  await waitFor(() => expect(bodies).toMatchObject([{ ...stored, AppletCalendarId: 1, NotificationTime: null }]));
  // The dialog has to be gone before the event behind it is pressed again.
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  await press(/Girls 12/);
  await press(/Delete/);
  // No further button is pressed after Delete, so a question in between would make this wait fail.
  await waitFor(() => expect(requests).toContain('DELETE api/appletcalendarevents/e2'));
  await screen.findByText(/The event has been deleted/);
});

it('offers the members that are not told yet, and takes others out at once', async () => {
  await open();
  await choose(0, /Edit/);
  await press(/Notifications/);
  await screen.findByText('Maj');
  await userEvent.click(screen.getByTitle(/Add member/));
  // Omar's button proves that the candidates have loaded; without this wait, Maj could be missing
  // merely because nothing is there yet.
  await button(/Omar/);
  expect(screen.queryByRole('button', { name: /Maj/ })).toBeNull();
  await userEvent.click(screen.getByTitle(/Rows/));
  // The chosen view is kept in the browser's storage under this key.
  expect(localStorage.getItem('ViewMode_Calendar')).toBe('rows');
  await userEvent.click(screen.getByTitle(/Remove/));
  await waitFor(() => expect(requests).toContain('DELETE api/appletcalendarsubscribers/r1'));
});

it('lets whoever may only read look at everything and change nothing', async () => {
  await open(['read']);
  // Buttons differ in how they refuse: this one and Delete are disabled, while Save is left out
  // altogether.
  expect((await button(/New calendar/)).matches(':disabled')).toBe(true);
  await press(/Girls 12/);
  const dialog = within(await screen.findByRole('dialog'));
  expect(dialog.queryByRole('button', { name: /Save/ })).toBeNull();
  expect(dialog.getByRole('button', { name: /Delete/ }).matches(':disabled')).toBe(true);
  // The fields are still readable, but an `inert` ancestor keeps them from taking focus or clicks.
  expect(dialog.getByLabelText(/Title/).closest('[inert]')).not.toBeNull();
  await userEvent.click(dialog.getByRole('button', { name: /Close/ }));
  await press(/Month/);
  expect(screen.queryByRole('button', { name: /New event/ })).toBeNull();
});

it('offers to try again when events could not be read', async () => {
  let isDown = true;
  // Looks at `isDown` on each request, so flipping the flag lets the next attempt succeed.
  const events = () => {
    if (isDown) throw new Error('Down');
    return [];
  };
  // Passing undefined picks the default rights, so that just the answers are replaced.
  await open(undefined, { 'GET api/appletcalendarevents/c2': events });
  const again = await button(/Try again/);
  // One calendar that fails holds back the events of the other as well.
  expect(colors()).toEqual([]);
  isDown = false;
  await userEvent.click(again);
  // Calendar 2 now answers with an empty list, so the one mark belongs to Matches.
  await waitFor(() => expect(colors()).toEqual(['#0000ff']));
});
