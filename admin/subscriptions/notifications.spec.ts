/*
 * Checks the notification screens together with the unread count in the banner, against canned
 * answers. The first test follows the count from 2 to 1 to blank as one message is opened and
 * another deleted; the others cover a failed save and a person without an active subscription.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { harbour, membership, openAccount } from '../testing/open-account';

/**
 * Gives an empty string when no number is shown. A missing element throws instead, so the two
 * cannot be confused.
 */
const badge = () =>
  within(screen.getByRole('banner'))
    .getByTitle(/Notifications/)
    .textContent!.trim();
const message = (guid: string, sentDate: string, readDate?: string) => ({
  subscriptionMemberMessageGuid: guid,
  subject: `Message ${guid}`,
  content: '<p onclick="alert()">Read <a href="https://example.com">more</a></p>',
  sentDate,
  readDate,
});
/**
 * The count of 2 is given separately and has to agree with the messages below, where b and c have
 * no readDate.
 */
const member = { ...membership(harbour, 3), numberOfUnreadMessages: 2 };

describe('notifications', () => {
  it('count as unread until they are opened or deleted', async () => {
    const bodies: { readDate: string }[] = [];
    // Deliberately out of order: sent on 1, 3 and 2 January, they must be listed as b, c, a.
    let all = [
      message('a', '2026-01-01T00:00:00Z', '2026-01-02T00:00:00Z'),
      message('b', '2026-01-03T00:00:00Z'),
      message('c', '2026-01-02T00:00:00Z'),
    ];
    const answers = {
      'GET api/subscriptionmembermessages/m1': () => all,
      'GET api/subscriptionmembermessages/details/b': () => all[1],
      'PUT api/subscriptionmembermessages/b': (body: string) => {
        bodies.push(JSON.parse(body) as (typeof bodies)[0]);
        // Replaces b at index 1 in a new array, so that a later read of the list finds it read.
        all = all.with(1, { ...all[1]!, readDate: 'now' });
      },
      'DELETE api/subscriptionmembermessages/c': () => (all = all.slice(0, 2)),
    };
    await openAccount('/notifications', answers, member);
    const items = await screen.findAllByRole('listitem');
    expect(items.map((item) => item.querySelector('a')!.textContent!.trim())).toEqual(
      ['b', 'c', 'a'].map((guid) => `Message ${guid}`),
    );
    expect(badge()).toBe('2');

    await userEvent.click(screen.getByRole('link', { name: 'Message b' }));
    await screen.findByRole('heading', { name: 'Message b', level: 2 });
    // The count goes down after the PUT has been answered, so it has to be waited for.
    await waitFor(() => expect(badge()).toBe('1'));
    // The whole message is sent back with a readDate. Its value depends on the clock, so just the
    // ISO form with milliseconds is checked.
    expect(bodies[0]).toEqual({
      ...message('b', '2026-01-03T00:00:00Z'),
      readDate: expect.stringMatching(/T.*\.\d{3}Z$/) as string,
    });
    // The message content contains an onclick attribute, which must not reach the page.
    expect(document.querySelector('[onclick]')).toBeNull();

    await userEvent.click(screen.getByRole('link', { name: /Notifications$/, current: false }));
    // Index 1 is c, the second newest and still unread, so deleting it takes the count from 1 to
    // nothing.
    await userEvent.click(within((await screen.findAllByRole('listitem'))[1]!).getByTitle(/Delete/));
    await userEvent.click(await screen.findByRole('button', { name: /OK/ }));
    await waitFor(() => expect(badge()).toBe(''));
  });

  it('stay unread when that could not be stored', async () => {
    const refuse = () => {
      throw new HttpErrorResponse({ status: 503 });
    };
    const answers = {
      'GET api/subscriptionmembermessages/details/b': () => message('b', '2026-01-03T00:00:00Z'),
      'PUT api/subscriptionmembermessages/b': refuse,
    };
    await openAccount('/notifications/b', answers, member);
    await screen.findByText(/503/);
    // The refused PUT leaves the count untouched, although the message was opened.
    expect(badge()).toBe('2');
  });

  it('are none without an active subscription', async () => {
    const requests = await openAccount('/notifications', {}, null);
    await screen.findByText(/No notifications found/);
    // An empty list on screen is not enough: nothing may have been requested either.
    expect(requests).toEqual([]);
  });
});
