import { HttpErrorResponse } from '@angular/common/http';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { club, harbour, membership, openAccount } from '../testing/open-account';

const field = (name: string) => screen.findByRole('textbox', { name: new RegExp(`${name}$`) });
const topBar = () => within(screen.getByRole('banner'));

async function fillIn(): Promise<void> {
  const texts = { Name: 'Ada & Co', Address: 'Quay 1', City: 'Harwich', Country: 'UK', 'E-mail address': 'ada@x.se' };
  for (const [name, text] of Object.entries(texts)) await userEvent.type(await field(name), text);
  await userEvent.type(await field('Zip code'), '4523');
  await userEvent.click(screen.getByRole('combobox'));
  await userEvent.click(await screen.findByRole('option', { name: /Yearly/ }));
}

describe('the subscriptions', () => {
  it('are chosen by a click, and deleted only by who runs them', async () => {
    const deleted: string[] = [];
    await openAccount('/subscriptions', { 'DELETE api/subscriptions/s1': () => deleted.push('s1') });
    const items = await screen.findAllByRole('listitem');
    expect(items.map((item) => item.getAttribute('aria-current'))).toEqual([null, 'true']); // "club" comes first
    const remove = (item: HTMLElement) => within(item).getByTitle<HTMLButtonElement>(/Delete/);
    await waitFor(() => expect(items.map((item) => remove(item).disabled)).toEqual([true, false]));

    await userEvent.click(screen.getByRole('button', { name: 'club' }));
    await topBar().findByText('club', { exact: false });
    expect(localStorage.getItem('LastSubscriptionMemberGuid')).toBe('m2');
    await userEvent.click(screen.getByRole('button', { name: 'Harbour' }));
    await topBar().findByText('Harbour', { exact: false });

    await userEvent.click(remove(items[1]!));
    await userEvent.click(await screen.findByRole('button', { name: /OK/ }));
    await waitFor(() => expect(topBar().queryByText(/Harbour/)).toBeNull()); // nobody works in what is gone
    expect(localStorage.getItem('LastSubscriptionMemberGuid')).toBeNull();
  });
});

describe('a subscription', () => {
  it('takes its first member to the applets', async () => {
    const bodies: unknown[] = [];
    const answers = {
      'POST api/subscriptions': (body: string) => {
        bodies.push(JSON.parse(body));
        return harbour;
      },
    };
    await openAccount('/subscriptions/create', answers, null);
    const save = await screen.findByRole<HTMLButtonElement>('button', { name: /Save/ });
    await fillIn();
    await userEvent.type(await field('Zip code'), ' a');
    expect(save.disabled).toBe(true);
    await userEvent.type(await field('Zip code'), '{Backspace}{Backspace}');
    // Another tab keeps what was typed.
    await userEvent.click(screen.getByRole('link', { name: /Properties/ }));
    await userEvent.click(await screen.findByRole('link', { name: /Billing/ }));
    await userEvent.click(await screen.findByRole('button', { name: /Save/ }));
    await screen.findByText(/No applets found/);
    expect(localStorage.getItem('LastSubscriptionMemberGuid')).toBe('m1');
    expect(bodies).toEqual([
      {
        SubscriptionId: 0,
        Plan: 1,
        BillingName: 'Ada & Co',
        BillingAddress: 'Quay 1',
        BillingZipCode: '4523',
        BillingCity: 'Harwich',
        BillingCountry: 'UK',
        PaymentInterval: 2,
        BillingEmail: 'ada@x.se',
        SendWeeklyDigestMail: true,
      },
    ]);
  });

  it('is never made twice, and leaves the active one in place', async () => {
    const requests = await openAccount('/subscriptions/create', { 'POST api/subscriptions': () => club });
    await fillIn();
    await userEvent.click(screen.getByRole('button', { name: /Save/ }));
    await screen.findByRole('heading', { name: 'club' });
    await topBar().findByText('Harbour', { exact: false });
    expect(requests.filter((request) => request.startsWith('POST'))).toHaveLength(1);
  });

  it('is there even if its first member could not be found', async () => {
    let tries = 0;
    const answers = {
      'POST api/subscriptions': () => club,
      'GET api/subscriptionmembers/s2': () => {
        if (!tries++) throw new HttpErrorResponse({ status: 503 });
        return [membership(club, 1)];
      },
    };
    await openAccount('/subscriptions/create', answers, null);
    await fillIn();
    await userEvent.click(screen.getByRole('button', { name: /Save/ }));
    await screen.findByRole('heading', { name: 'club' });
  });

  it('has its new name in the top bar at once', async () => {
    await openAccount('/subscriptions/s1', { 'PUT api/subscriptions/s1': () => null });
    await fillIn();
    await userEvent.click(screen.getByRole('button', { name: /Save/ }));
    await topBar().findByText('HarbourAda & Co', { exact: false });
  });

  it('can only be read by other members', async () => {
    await openAccount('/subscriptions/s2/billing/more', {});
    await screen.findByText(/missing permission/);
    expect((await field('Name')).closest('[inert]')).toBeTruthy();
  });
});
