/*
 * Tests calendars from the admin and from the app: the hour of an event across time zones,
 * subscribing on a phone, and the cost of drawing a crowded month. The tests share a helper that
 * opens the calendars of a sample applet by clicking through the admin. The crowded month is
 * instead put in through the door, which answers with an id that becomes the page's address. Each
 * test signs its people in separately and leans on no other test.
 */
import type { Page } from '@playwright/test';
import { type Addresses, choosePerson, type Door, expect, plugin, processorTime, test } from './fixtures.ts';

// Fixes the zone of the admin pages, so that the hours typed below mean the same on whatever
// machine runs the tests.
test.use({ timezoneId: 'Europe/Stockholm' });

const OMAR = 2; // his membership in Strandviks Krog
const dialog = (page: Page) => page.getByRole('dialog');

/** Opens the calendars of a sample applet as somebody who runs it. */
async function openCalendars(page: Page, { admin }: Addresses, applet: string): Promise<void> {
  await page.goto(`${admin}#/applets`);
  await page.getByRole('link', { name: applet, exact: true }).first().click();
  await page.getByRole('button', { name: applet }).click();
  await page.getByRole('link', { name: 'Calendar' }).click();
}

test('an event stands at its hour, for members and for visitors elsewhere', async ({
  page,
  browser,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await openCalendars(page, addresses, 'Nordvik IF');
  await page.getByRole('button', { name: 'Kiosken', exact: true }).click();
  await page.getByRole('button', { name: 'Month' }).click();
  // The anchor and the space after 15 tie the match to that day's button.
  await page.getByRole('button', { name: /^New event 15 / }).click({ position: { x: 80, y: 10 } }); // beside the events
  await dialog(page).getByLabel('Title').fill('Årsmöte');
  // Reading the input's value does not retry, so this waits until the field has been filled with
  // something that starts with a digit.
  await expect(dialog(page).getByLabel('Start')).toHaveValue(/^\d/);
  // Keeps the date alone: "2031-05-15 10:00" would become "2031-05-15", a form that also fits the
  // ISO time given to the visitor's clock.
  const day = (await dialog(page).getByLabel('Start').inputValue()).slice(0, 10);
  await dialog(page).getByLabel('Start').fill(`${day} 17:00`);
  await dialog(page).getByLabel('End', { exact: true }).fill(`${day} 18:30`);
  await dialog(page).getByLabel('Repeat').selectOption('Every week');
  await dialog(page).getByRole('button', { name: 'Save' }).click();
  await expect(dialog(page)).toHaveCount(0);
  await expect(page.getByRole('button', { name: '17:00 Årsmöte' })).toHaveCount(1); // repeats are not drawn

  await page.reload();
  await page.getByRole('button', { name: 'Month' }).click();
  await page.getByRole('button', { name: '17:00 Årsmöte' }).click();
  await expect(dialog(page).getByLabel('Start')).toHaveValue(`${day} 17:00`);
  await expect(dialog(page).getByLabel('End', { exact: true })).toHaveValue(`${day} 18:30`);
  // The option was chosen by its label, but a select reports its value, which is "7w" for "Every
  // week".
  await expect(dialog(page).getByLabel('Repeat')).toHaveValue('7w');

  const visitor = await browser.newPage({ timezoneId: 'Europe/Helsinki', locale: 'sv-SE' });
  await visitor.clock.setFixedTime(`${day}T12:00:00Z`); // the last evening of a month is the next month's in Helsinki
  await visitor.goto(`${addresses.app}#/nordvik/traning`);
  await visitor.getByRole('button', { name: 'Månad' }).click();
  // Number drops a leading zero, so "05" would be sought as 5. The name is matched from the end of
  // the Swedish weekday, as in "lördag 15 ".
  await visitor
    .getByRole('button', { name: new RegExp(`dag ${Number(day.slice(-2))} `) })
    .first()
    .click();
  // Helsinki is one hour ahead of Stockholm all year, as both change their clocks at the same
  // moment; 17:00 to 18:30 therefore reads 18:00 to 19:30.
  await expect(visitor.locator('.day-entry', { hasText: 'Årsmöte' })).toContainText(/18:00\s*19:30/);

  await visitor.setViewportSize({ width: 390, height: 844 });
  await visitor.getByRole('button', { name: 'Vecka' }).click();
  await visitor.getByTitle('Nästa').click();
  // On a narrow screen the next week must open with Monday's heading entirely in view; a ratio of
  // 1 allows no part to be cut off.
  await expect(visitor.locator('.cal-header', { hasText: 'mån' })).toBeInViewport({ ratio: 1 });
  await visitor.close();
});

test('a member subscribes on a phone, and is among those who are told', async ({ page, browser, addresses }) => {
  await page.goto(addresses.phone);
  await page.getByRole('link', { name: 'Sign in' }).click();
  // The sign-in page appears in a frame inside the simulated phone, so the person has to be chosen
  // within that frame.
  await choosePerson(page.frameLocator('simulated-page iframe'), 'Omar Haddad');
  await expect(page.getByRole('link', { name: 'Omar Haddad' })).toBeVisible();
  await page.goto(`${addresses.phone}#/lotsen/kalender`);
  const menu = page.locator('calendar-toggle', { hasText: 'Från köket' }).getByTitle('Åtgärder');
  await menu.click();
  await page.getByRole('button', { name: 'Prenumerera' }).click();
  await expect(page.getByText('Du prenumererar på kalendern')).toBeVisible();

  // A context of her own keeps Astrid's cookies apart from Omar's, who remains signed in on the
  // phone.
  const context = await browser.newContext();
  await context.addCookies([{ name: 'sample-person', value: 'astrid', url: addresses.services }]);
  const admin = await context.newPage();
  await openCalendars(admin, addresses, 'Café Lotsen');
  await admin.locator('calendar-toggle', { hasText: 'Från köket' }).getByTitle('Actions').click();
  await admin.getByRole('button', { name: 'Edit' }).click();
  await dialog(admin).getByRole('button', { name: 'Notifications' }).click();
  // The list must hold exactly these two in this order; the patterns leave room for other text
  // beside the names.
  await expect(dialog(admin).locator('list-item')).toHaveText([/Astrid Lund/, /Omar Haddad/]);
  await context.close();
});

/** A calendar with 1,000 events in a month, which Omar may read. Answers the address of its page. */
async function putCrowdedMonth(door: Door): Promise<string> {
  const today = new Date();
  // Days run from 1 to 28, which exist in any month, and hours from 8 to 19. Place 30 lands on day
  // 3 at 14:00. The pairs repeat after 84 places, so 11 or 12 events share each hour that is used,
  // which also makes the views lay out many overlaps.
  const events = Array.from({ length: 1000 }, (_, place) => {
    const start = new Date(today.getFullYear(), today.getMonth(), 1 + (place % 28), 8 + (place % 12));
    const endDate = new Date(start.getTime() + 3600_000).toISOString();
    return { title: `Visit ${place}`, startDate: start.toISOString(), endDate };
  });
  const guid = await door.putApplet({
    plugins: [
      { plugin: plugin('calendar', 'Calendar'), memberPermissions: [{ subscriptionMemberId: OMAR, read: true }] },
    ],
    calendars: [{ name: 'Visits', color: '#2446b8', events }],
  });
  return `#/applets/${guid}/calendar`;
}

test('a member with the right to read looks through a crowded month without waiting', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const address = await putCrowdedMonth(door);
  await signInAs('omar');
  await page.goto(addresses.admin + address);
  await expect(page.getByRole('button', { name: 'New calendar' })).toBeDisabled();
  const events = page.locator('.cal-event');
  await expect(events.first()).toBeVisible();
  // Measuring starts once the first event is visible, which leaves the initial load out. The call
  // hands back a function that is asked for the time used after both views have been drawn.
  const used = await processorTime(page);
  await page.getByRole('button', { name: 'Month' }).click();
  await expect(events).toHaveCount(1000);
  await page.getByRole('button', { name: 'Week' }).click();
  await expect(page.locator('.cal-week-view')).toBeVisible();
  const milliseconds = await used();
  // Noted before the limit is checked, so the figure is kept in the report even when the test
  // fails.
  test.info().annotations.push({ type: 'ms', description: String(milliseconds) });
  expect(milliseconds).toBeLessThan(1500);
});
