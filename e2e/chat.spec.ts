/*
 * Lets several people talk in one chat and compares what each of them sees. Most tests put a small
 * applet into the running services, join from separate pages, and then check the same list of
 * messages on both sides. Joining waits until the message field has focus and writing waits until
 * it is empty, so the steps that follow do not overtake the chat. The last test runs services of
 * its own, because it has to stop and restart them in the middle of a conversation.
 */
import { rmSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { Door, expect, plugin, startServices, test } from './fixtures.ts';

/**
 * The start object and the object in the list must carry the same id, 901, for the address "club"
 * to open on the chat. Other tests spread this applet and replace its chats or add plugins,
 * leaving the shared record unchanged.
 */
const records = {
  applets: [
    {
      name: 'Club',
      url: 'club',
      subscriptionId: 1,
      startAppletObjectId: 901,
      chats: [{ name: 'Team', chatType: 1 }],
      objects: [
        {
          appletObjectId: 901,
          name: 'Talk',
          url: 'talk',
          layoutTemplateId: 11,
          widgets: [{ widget: { selector: 'chat-widget', name: 'Chat' }, targetContainer: 'Container1', sortOrder: 1 }],
        },
      ],
    },
  ],
};

async function join(page: Page, app: string, name: string): Promise<void> {
  await page.goto(`${app}#/club`);
  await page.getByPlaceholder('Enter your name').fill(name);
  await page.getByRole('button', { name: 'Connect' }).click();
  await expect(page.getByPlaceholder('Write a message')).toBeFocused();
}
/**
 * The emptied field is the sign that the message was taken; filling in the next one earlier could
 * be undone when the field is cleared.
 */
async function write(page: Page, text: string): Promise<void> {
  const field = page.getByPlaceholder('Write a message');
  await field.fill(text);
  await page.getByTitle('Send').click();
  await expect(field).toHaveValue('');
}
/** What people wrote, the newest first. */
const messages = (page: Page) => page.locator('.vertical-timeline-block:not(.notice) .message');

test('two people chat: presence, messages in order and once, files, a film that is being converted', async ({
  page: maj,
  browser,
  door,
  addresses,
}) => {
  await door.put(records);
  // Has to come before the page is opened, so that the timers the page sets are under the test's
  // control when the clock is moved later.
  await maj.clock.install();
  const elias = await browser.newPage();
  await join(maj, addresses.app, 'Maj Holm');
  await join(elias, addresses.app, 'Elias');
  await expect(maj.locator('.notice').first()).toContainText('Elias has connected');

  // The same word as in a notice of presence: it must still count as a message and not be taken
  // for a notice.
  await write(maj, 'connected');
  // Listens before Elias writes, since the request for the sound could otherwise be over before
  // anybody waits for it.
  const sound = maj.waitForRequest('**/assets/chat.wav');
  // The markup has to appear as plain text, and the full stop after the address must stay outside
  // the link, as the exact link name below checks.
  await write(elias, '<b>Me too</b> https://example.com/game.');
  await sound;
  await write(elias, 'When do we play?');
  await write(maj, 'At six');
  const written = ['At six', 'When do we play?', '<b>Me too</b> https://example.com/game.', 'connected'];
  for (const page of [maj, elias]) await expect(messages(page)).toHaveText(written);
  await expect(maj.getByRole('link', { name: 'https://example.com/game', exact: true })).toBeVisible();
  await expect(maj.locator('.current-user .message')).toHaveText(['At six', 'connected']);

  const chooser = elias.waitForEvent('filechooser');
  await elias.getByTitle('Attachment').click();
  await (
    await chooser
  ).setFiles([
    { name: 'goal.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film') },
    { name: 'rules.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') },
    { name: 'wrong.png', mimeType: 'image/png', buffer: Buffer.from('png') },
  ]);
  // Takes one of the three chosen files back before sending, so only the film and the document may
  // reach Maj.
  await elias
    .getByRole('listitem')
    .filter({ has: elias.getByAltText('wrong.png') })
    .getByText('Remove')
    .click();
  await elias.getByTitle('Send').click();
  await expect(maj.getByRole('link', { name: 'rules.pdf' })).toBeVisible();
  await expect(maj.getByTitle('Converting video')).toBeVisible();
  // A count of 0 also holds while nothing has arrived, so it is checked after the other two files
  // are seen.
  await expect(maj.getByAltText('wrong.png')).toHaveCount(0);
  // Each try moves Maj's clock on by ten seconds, which fires the timers due on her page without
  // waiting for them, and then counts the films shown. The poll leaves a second of real time
  // between tries for the conversion and the answer.
  const askAgain = async () => {
    await maj.clock.fastForward(10_000);
    return maj.locator('video').count();
  };
  await expect.poll(askAgain, { intervals: [1000] }).toBe(1);

  await elias.close();
  await expect(maj.locator('.notice').first()).toContainText('Elias has been disconnected');
  await maj.reload();
  // After a reload she is not asked for her name again; the message field shows that she is still
  // taking part.
  await expect(maj.getByPlaceholder('Write a message')).toBeVisible();
  await expect(messages(maj)).toHaveText(written);
});

test('a channel is opened in the admin, where its people answer visitors under their own name', async ({
  page: astrid,
  browser,
  door,
  addresses,
  signInAs,
}) => {
  const memberPermissions = [{ subscriptionMemberId: 2, read: true }]; // Omar
  const [club] = records.applets;
  // Later keys win over the spread ones, so the club starts without a chat and the channel has to
  // be created in the admin.
  const guid = await door.putApplet({
    ...club,
    plugins: [{ plugin: plugin('chat', 'Chat'), memberPermissions }],
    chats: [],
  });
  const chats = `${addresses.admin}#/applets/${guid}/chat`;
  await signInAs('astrid');
  await astrid.goto(chats);
  await astrid.getByRole('button', { name: 'New chat-channel' }).click();
  await astrid.getByLabel('Name').fill('Team');
  await astrid.getByRole('button', { name: 'Save' }).click();
  await expect(astrid.getByText('The chat has been created')).toBeVisible();

  const elias = await browser.newPage();
  await join(elias, addresses.app, 'Elias');
  await write(elias, 'Is there a match today?');
  await astrid.getByRole('link', { name: 'Team' }).click();
  // The conversation can be read before connecting; only writing requires a name, which is already
  // filled in from her account.
  await expect(messages(astrid)).toHaveText(['Is there a match today?']);
  await expect(astrid.getByPlaceholder('Enter your name')).toHaveValue('Astrid Lund');
  await astrid.getByRole('button', { name: 'Connect' }).click();
  await expect(elias.locator('.notice').first()).toContainText('Astrid Lund has connected');
  await write(astrid, 'At six');
  for (const page of [astrid, elias]) await expect(messages(page)).toHaveText(['At six', 'Is there a match today?']);
  await astrid.reload();
  await write(astrid, 'Come early'); // still the same participant
  // One name for each of her two messages, though the page was reloaded between them.
  await expect(elias.locator('.name').filter({ hasText: 'Astrid Lund' })).toHaveCount(2);

  await astrid.goto(`${chats}`);
  await astrid.getByTitle('Users').click();
  await expect(astrid.getByRole('listitem')).toHaveText(['Astrid Lund', 'Elias']);
  await astrid.getByRole('listitem').filter({ hasText: 'Elias' }).getByTitle('Delete').click();
  await astrid.getByRole('button', { name: 'OK' }).click();
  await expect(astrid.getByRole('listitem')).toHaveText(['Astrid Lund']);
  await expect(elias.getByPlaceholder('Enter your name')).toBeVisible(); // he reads on, from outside

  const omar = await browser.newContext();
  await omar.addCookies([{ name: 'sample-person', value: 'omar', url: addresses.services }]);
  const reader = await omar.newPage();
  await reader.goto(chats);
  // Omar may only read, so deleting is barred both in the list of channels and, below, in the list
  // of participants.
  await expect(reader.getByTitle('Delete')).toBeDisabled();
  await reader.getByTitle('Users').click();
  await expect(reader.getByTitle('Delete')).toBeDisabled();
});

test('a long conversation is drawn as far as somebody reads, and stays put when a message arrives', async ({
  page: maj,
  browser,
  door,
  addresses,
}) => {
  const users = [{ appletObjectChatUserId: 77, name: 'Omar' }];
  // Message 0 is 401 minutes old and message 399 is 2 minutes old, so all lie in the past with a
  // minute between them, and "Old 399." is the newest.
  const old = Array.from({ length: 400 }, (_, index) => ({
    appletObjectChatUserId: 77,
    message: `Old ${index}.`,
    createdDate: new Date(Date.now() - (401 - index) * 60_000).toISOString(),
  }));
  const [club] = records.applets;
  await door.put({ applets: [{ ...club, chats: [{ name: 'Team', chatType: 1, users, messages: old }] }] });
  const elias = await browser.newPage();
  await join(maj, addresses.app, 'Maj');
  await join(elias, addresses.app, 'Elias');
  await expect(messages(maj).first()).toHaveText('Old 399.');
  // This count is taken once, without retrying, which is why the newest message is awaited first.
  // Fewer than half of the 400 may be drawn.
  expect(await messages(maj).count()).toBeLessThan(200);

  const first = maj.getByText('Old 0.', { exact: true });
  // The timeline scrolls backwards: the newest message is at 0 and older ones lie at negative
  // offsets. A target beyond the end stops at the edge.
  const toTop = () =>
    maj.locator('.dark-timeline').evaluate((timeline) => timeline.scrollTo(0, -timeline.scrollHeight));
  // More messages are drawn as the top is neared, which moves the top further away, so the
  // scrolling is repeated until the oldest is in view. The short timeout makes a miss lead quickly
  // to the next attempt.
  await expect(async () => {
    await toTop();
    await expect(first).toBeInViewport({ timeout: 100 });
  }).toPass();
  const before = (await first.boundingBox())!;
  await write(elias, 'News');
  await expect(maj.getByRole('button', { name: 'New messages' })).toBeVisible();
  // Measured only after the button has announced the new message; before that, an unmoved position
  // would prove nothing.
  expect(Math.abs((await first.boundingBox())!.y - before.y)).toBeLessThan(2);
  await maj.getByRole('button', { name: 'New messages' }).click();
  await expect(messages(maj).first()).toBeInViewport();
  // Back at the newest end, the old messages must be taken out of the page again, which may happen
  // a little after the scroll.
  await expect.poll(() => messages(maj).count()).toBeLessThan(100);
});

test('the chat goes on by itself after the services were away', async ({ page: maj, browser, request }, testInfo) => {
  // Parallel workers each get their own directory and their own number for the services, so they
  // do not disturb one another.
  const DATA = `tmp/e2e-chat-${testInfo.parallelIndex}`;
  // Cleared once, before the first start, and not between the two starts: the applet and the
  // message "Before" have to survive the stop.
  rmSync(DATA, { recursive: true, force: true });
  const start = () => startServices(30 + testInfo.parallelIndex, DATA);
  let { addresses, stop } = await start();
  try {
    await new Door(addresses.services, request).put(records);
    const elias = await browser.newPage();
    await join(maj, addresses.app, 'Maj');
    await join(elias, addresses.app, 'Elias');
    await write(maj, 'Before');
    await expect(messages(elias)).toHaveText(['Before']);

    await stop();
    await maj.getByPlaceholder('Write a message').fill('Meanwhile');
    await maj.getByTitle('Send').click();
    await expect(maj.getByText('No contact with the server')).toBeVisible();
    // The parentheses are needed because a statement that begins with a brace is read as a block.
    // Assigning both names again makes the final clean-up stop the services now running.
    ({ addresses, stop } = await start());
    // Clicked without filling the field again, so the text of the failed attempt must have been
    // kept. The list below also shows that it arrives only once.
    await maj.getByTitle('Send').click();
    await expect(messages(elias)).toHaveText(['Meanwhile', 'Before']);
    // Neither page was reloaded, so a message from Elias reaching Maj shows that both found their
    // way back by themselves.
    await write(elias, 'After');
    for (const page of [maj, elias]) await expect(messages(page)).toHaveText(['After', 'Meanwhile', 'Before']);
  } finally {
    await stop();
  }
});
