import { inject, provideAppInitializer } from '@angular/core';
import { findByRole, findByText, getAllByRole, getByRole, queryByRole } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AuthService } from '@velko/core/auth/auth.service';
import { showEditor } from '@velko/core/testing/show-editor';
import { showWidget } from '@velko/core/testing/show-widget';
import { CalendarWidgetEditorComponent } from './calendar-widget-editor.component';
import { CalendarWidgetComponent } from './calendar-widget.component';

const today = new Date().toISOString().slice(0, 10);
const calendar = (id: number, name: string) => ({ appletCalendarId: id, appletCalendarGuid: `c${id}`, name });
const events = (id: number, title: string) => () => [
  { appletCalendarId: id, title, startDate: `${today}T10:00:00Z`, endDate: `${today}T11:00:00Z` },
];
const matches = calendar(1, 'Matches');
const training = calendar(2, 'Training, girls');
const answers = {
  'GET api/appletcalendars/a1': () => [matches, training],
  'GET api/appletcalendarevents/c1': events(1, 'Cup'),
  'GET api/appletcalendarevents/c2': events(2, 'Girls 12'),
};
const applet = { appletGuid: 'a1', subscriptionId: 1 };
const titles = (element: HTMLElement) =>
  [...element.querySelectorAll('.cal-event')].map(({ textContent }) => textContent?.trim().slice(-8));

it('shows the chosen calendars, each to be switched off', async () => {
  const inputs = { applet, calendarNames: ['Matches', 'Training, girls'] };
  const { element, fixture, requests } = await showWidget(CalendarWidgetComponent, inputs, answers);
  await findByText(element, 'Girls 12');
  expect(requests).toEqual([
    'GET api/appletcalendars/a1?calendarNames=Matches,Training%2C%20girls',
    'GET api/appletcalendarevents/c1?includes=Calendar',
    'GET api/appletcalendarevents/c2?includes=Calendar',
  ]);
  await userEvent.click(getByRole(element, 'button', { name: /Matches/ }));
  await fixture.whenStable();
  expect(titles(element)).toEqual(['Girls 12']);
  await userEvent.click(element.querySelector('.cal-event')!); // only to be looked at
  expect(document.querySelector('[role=dialog]')).toBeNull();
});

it.each([
  { inputs: { applet }, asked: [] },
  { inputs: { applet, calendarNames: [] }, asked: [] },
  {
    inputs: { applet, systemTags: 'p1' },
    asked: ['GET api/appletcalendars/a1?systemTags=p1'],
    text: 'calendar-widget.component.html.No calendars found',
  },
])('asks for $asked with $inputs', async ({ inputs, asked, text = '' }) => {
  const { element, requests } = await showWidget(CalendarWidgetComponent, inputs, {
    'GET api/appletcalendars/a1': () => [],
  });
  expect(requests).toEqual(asked);
  expect(element.textContent?.trim()).toBe(text);
});

it.each(['GET api/appletcalendars/a1', 'GET api/appletcalendarevents/c1'] as const)(
  'offers another try when the line breaks at %s',
  async (broken) => {
    const reachable: Partial<typeof answers> = { ...answers };
    delete reachable[broken];
    const { element } = await showWidget(
      CalendarWidgetComponent,
      { applet, calendarNames: ['Matches', 'Training, girls'] },
      reachable as typeof answers,
    );
    const retry = await findByRole(element, 'button', { name: /Try again/ });
    reachable[broken] = answers[broken] as never;
    await userEvent.click(retry);
    await findByText(element, 'Cup');
    expect(queryByRole(element, 'button', { name: /Try again/ })).toBeNull();
  },
);

it('shows a calendar that is added on the canvas switched off beside those that are on', async () => {
  const all = [matches];
  const { element, fixture } = await showWidget(
    CalendarWidgetComponent,
    { applet, calendarNames: ['Matches'] },
    { ...answers, 'GET api/appletcalendars/a1': () => all },
  );
  expect(queryByRole(element, 'button', { name: /Matches/ })).toBeNull(); // nothing to choose
  all.push(training);
  fixture.componentRef.setInput('calendarNames', ['Matches', 'Training, girls']);
  const added = await findByRole(element, 'button', { name: /Training/ });
  expect(added.getAttribute('aria-pressed')).toBe('false');
  expect(getByRole(element, 'button', { name: /Matches/ }).getAttribute('aria-pressed')).toBe('true');
});

describe('on a phone', () => {
  const show = (member: object | undefined, rows: object[]) =>
    showWidget(
      CalendarWidgetComponent,
      { applet, calendarNames: ['Matches'], allowSubscriptions: true },
      {
        ...answers,
        'GET api/appletcalendars/a1': () => [matches],
        'GET api/subscriptions': () => [],
        'GET api/appletcalendarsubscribers/c1': () => rows,
        'POST api/appletcalendarsubscribers': (body) => {
          rows.push({ ...(JSON.parse(body) as object), appletCalendarSubscriberGuid: 'r1' });
        },
        'DELETE api/appletcalendarsubscribers/r1': () => void rows.pop(),
      },
      {
        isPhone: true,
        providers: [provideAppInitializer(() => inject(AuthService).user.set({ subscriptionMember: member } as never))],
      },
    );

  it('members subscribe, and stop it again', async () => {
    const rows: object[] = [{ appletCalendarId: 1, subscriptionMemberId: 8 }]; // somebody else
    const { element } = await show({ subscriptionId: 1, subscriptionMemberId: 7 }, rows);
    await userEvent.click(await findByRole(element, 'button', { name: /Subscribe to/ }));
    const end = await findByRole(element, 'button', { name: /Unsubscribe/ });
    expect(rows[1]).toMatchObject({ appletCalendarId: 1, subscriptionMemberId: 7 });
    await userEvent.click(end);
    await findByRole(element, 'button', { name: /Subscribe to/ });
    expect(rows).toHaveLength(1);
  });

  it('others are offered nothing', async () => {
    const { element } = await show({ subscriptionId: 2, subscriptionMemberId: 9 }, []);
    await findByText(element, 'Cup');
    expect(queryByRole(element, 'button', { name: /Subscribe/ })).toBeNull();
  });
});

it('is set to calendars by their names, in the order in which they are ticked', async () => {
  const { fixture, changes } = await showEditor(CalendarWidgetEditorComponent, { calendarNames: ['Matches'] }, answers);
  const [first, second, subscriptions] = getAllByRole<HTMLInputElement>(
    fixture.nativeElement as HTMLElement,
    'checkbox',
  );
  expect([first!.checked, second!.checked]).toEqual([true, false]);
  for (const box of [second!, first!, first!, subscriptions!]) await userEvent.click(box);
  expect(changes).toEqual([
    { calendarNames: ['Matches', 'Training, girls'] },
    { calendarNames: ['Training, girls'] },
    { calendarNames: ['Training, girls', 'Matches'] },
    { calendarNames: ['Training, girls', 'Matches'], allowSubscriptions: true },
  ]);
});
