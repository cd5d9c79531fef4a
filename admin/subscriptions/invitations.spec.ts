import { HttpErrorResponse } from '@angular/common/http';
import { screen, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { club, harbour, membership, openAccount } from '../testing/open-account';

const INVITATIONS = 'GET api/subscriptionmembers/invitations/u1';
const invitation = (subscription: typeof harbour, invitationDate: string) => ({
  ...membership(subscription, 3),
  invitationDate,
  invitor: { name: 'Maj' },
});
const topBar = () => within(screen.getByRole('banner'));
const press = async (name: RegExp) => userEvent.click(await screen.findByRole('button', { name }));

describe('invitations', () => {
  it('are accepted all at once, and the newest one is where a newcomer begins', async () => {
    let open = [invitation(club, '2026-01-02T00:00:00Z'), invitation(harbour, '2026-03-04T00:00:00Z')];
    const answers = {
      [INVITATIONS]: () => open,
      'PUT api/subscriptionmembers/acceptallinvitations': () => (open = []),
    };
    await openAccount('/invitations', answers, null);
    const items = await screen.findAllByRole('listitem');
    expect(items.map((item) => /Harbour|club/.exec(item.textContent)?.[0])).toEqual(['Harbour', 'club']);
    await topBar().findByText('2');
    await press(/Accept all/);
    await screen.findByText(/No invitations found/);
    await topBar().findByText('Harbour', { exact: false });
    expect(topBar().queryByTitle(/Invitations/)).toBeNull();
  });

  it('leave the active subscription as it is, and count what is left', async () => {
    let open = [invitation(club, '2026-01-02T00:00:00Z')];
    const answers = { [INVITATIONS]: () => open, 'PUT api/subscriptionmembers/acceptinvitation/m2': () => (open = []) };
    await openAccount('/invitations', answers);
    await userEvent.click(await screen.findByTitle(/Answer/));
    await press(/Accept$/);
    await screen.findByText(/No invitations found/);
    await topBar().findByText('Harbour', { exact: false });
  });
});

describe('the link in an invitation', () => {
  const ACCEPT = 'PUT api/subscriptionmembers/acceptinvitation/m2';
  const url = '/subscription-accept-invitation?subscriptionMemberGuid=m2';
  const user = { userId: 1, userGuid: 'u1', name: 'Ada', subscriptionMember: membership(harbour, 1) };
  const start = { 'GET api/users/authorize': () => user };
  const refuse = (status: number, error: string) => () => {
    throw new HttpErrorResponse({ status, error });
  };

  it('asks before it accepts, and "Cancel" leads on without', async () => {
    const requests = await openAccount(url, start);
    await press(/Cancel/);
    await screen.findByText(/No applets found/);
    expect(requests).not.toContain(ACCEPT);
  });

  it.each([
    ['accepts', () => null, /successfully accepted/],
    ['knows an old one', refuse(400, 'It has already been accepted'), /has already been accepted/],
    ['knows a member', refuse(400, 'Ada already exists in subscription'), /is already a member/],
  ])('%s', async (_name, answer, outcome) => {
    await openAccount(url, { ...start, [ACCEPT]: answer });
    await press(/Continue/);
    await screen.findByRole('dialog', { name: outcome });
    await userEvent.keyboard('{Escape}');
    await screen.findByText(/No applets found/);
  });

  it('says why it has failed, and leads on after a while', async () => {
    await openAccount(url, { ...start, [ACCEPT]: refuse(403, 'This invitation is for somebody else') });
    await press(/Continue/);
    await screen.findByText(/for somebody else/);
    await screen.findByText(/No applets found/);
  });
});
