/*
 * Runs the member and member group screens against canned answers, keyed by HTTP method and path,
 * and checks what is sent and what is then shown. Each test opens an address through openAccount
 * and works the page by its accessible roles and names. The names are matched by patterns because
 * the page shows text keys such as "subscription-member-group-detail.component.ts.Members". Ada is
 * the signed-in person in the tests about one's own membership, and Bo is somebody else.
 */
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { club, harbour, membership, openAccount } from '../../testing/open-account';

const ada = { ...membership(harbour, 1), subscriptionMemberId: 1, user: { userId: 1, name: 'Ada' }, isActive: true };
/**
 * Whatever is not overridden is taken from Ada, so the ids and the user have to be replaced
 * together to make a different person.
 */
const bo = {
  ...ada,
  subscriptionMemberId: 2,
  subscriptionMemberGuid: 'm-bo',
  userId: 2,
  user: { userId: 2, name: 'Bo' },
};
const press = async (name: RegExp) => userEvent.click(await screen.findByRole('button', { name }));
/**
 * The options exist once the combobox has been opened, hence two clicks in this order.
 */
const choose = async (role: RegExp) => {
  await userEvent.click(await screen.findByRole('combobox'));
  await userEvent.click(await screen.findByRole('option', { name: role }));
};

describe('members', () => {
  it('are invited by their address, with a role', async () => {
    const bodies: unknown[] = [];
    const cy = { ...ada, subscriptionMemberId: 3, subscriptionMemberGuid: 'm-cy', userId: 3 };
    await openAccount(
      '/subscriptions/s1/members',
      {
        'GET api/users': () => [],
        'POST api/subscriptionmembers': (body) => {
          bodies.push(JSON.parse(body));
          // The reply to the save carries no user; the details answer below has one with the name.
          return { ...cy, user: undefined };
        },
        'GET api/subscriptionmembers/details/m-cy': () => ({ ...cy, user: { userId: 3, name: 'Cy' } }),
        'GET api/subscriptionmembergroups/s1': () => [],
      },
      { ...membership(harbour, 1), culture: 'en-GB' },
    );
    await press(/Add member/);
    await userEvent.type(screen.getByRole('textbox', { name: /Velko-ID/ }), 'cy@example.com');
    await press(/Create/);
    await userEvent.type(await screen.findByRole('textbox', { name: /Name/ }), 'Cy');
    // A name alone is not enough: saving stays disabled until a role has been chosen.
    expect(screen.getByRole<HTMLButtonElement>('button', { name: /Save/ }).disabled).toBe(true);
    await choose(/Applet administrator/);
    await press(/Save/);
    await screen.findByRole('heading', { name: 'Cy' });
    await screen.findByRole('link', { name: /Member groups/ });
    // The culture is that of the signed-in member given to openAccount above, since a new member
    // starts with it.
    const person = { Name: 'Cy', Email: 'cy@example.com', Culture: 'en-GB', IsActive: true };
    // Zero ids mark a record that is still to be made, and Role 2 is what choosing "Applet
    // administrator" sends. The person's values are expected twice, on the membership itself and
    // under User.
    expect(bodies).toEqual([
      { SubscriptionId: 1, SubscriptionMemberId: 0, UserId: 0, Role: 2, ...person, User: person },
    ]);
  });

  it('can only be read by those who do not run the subscription', async () => {
    await openAccount('/subscriptions/s2/members', {
      'GET api/subscriptionmembers/s2': () => [membership(club, 2), { ...bo, subscription: club }],
    });
    const item = (await screen.findByRole('link', { name: 'Bo' })).closest<HTMLElement>('[role=listitem]')!;
    // getAllByRole throws when the row has no buttons, so this loop cannot pass by having nothing
    // to check.
    for (const button of [...within(item).getAllByRole('button'), screen.getByRole('button', { name: /Add member/ })]) {
      expect((button as HTMLButtonElement).disabled).toBe(true);
    }
  });

  it('who step down meet that at once', async () => {
    await openAccount('/subscriptions/s1/members/m1', {
      'GET api/subscriptionmembers/details/m1': () => ada,
      'GET api/subscriptionmembergroups/s1': () => [],
      'PUT api/subscriptionmembers/m1': () => null,
    });
    const topBar = within(screen.getByRole('banner'));
    // getByText throws when the text is missing, which proves that the entry was there before the
    // role changed.
    topBar.getByText(/Member groups/);
    await choose(/Normal/);
    await press(/Save/);
    // Without the right to edit, roles() gives undefined and the choice of role disappears. This
    // happens after the save has been answered, so it has to be waited for.
    await waitFor(() => expect(screen.queryByRole('combobox')).toBeNull());
    expect(topBar.queryByText(/Member groups/)).toBeNull();
  });

  it('who remove themselves have nothing more to see here', async () => {
    const answers = {
      'GET api/subscriptionmembers/s1': () => [ada, bo],
      'DELETE api/subscriptionmembers/m1': () => null,
    };
    await openAccount('/subscriptions/s1/members', answers);
    const item = (await screen.findByRole('link', { name: 'Ada' })).closest<HTMLElement>('[role=listitem]')!;
    await userEvent.click(within(item).getByTitle(/Remove/));
    await press(/OK/);
    // Removing the own membership leads to /subscriptions, where the other account is offered as a
    // button.
    await screen.findByRole('button', { name: 'club' });
    expect(within(screen.getByRole('banner')).queryByText(/Harbour/)).toBeNull();
  });
});

it('a member group is made, and takes those who are not in it yet', async () => {
  // Serves two ends: it records what was posted, and its length tells the details answer whether
  // Bo is in the group yet.
  const links: unknown[] = [];
  const made = { subscriptionMemberGroupId: 7, subscriptionMemberGroupGuid: 'g7', subscriptionId: 1, name: 'Kitchen' };
  const link = { subscriptionMemberGroupMemberGuid: 'l1', member: bo };
  await openAccount('/subscriptions/s1/membergroups/create', {
    'GET api/subscriptionmembers/s1': () => [ada, bo],
    'POST api/subscriptionmembergroups': () => made,
    'GET api/subscriptionmembergroups/details/g7': () => ({ ...made, members: links.length ? [link] : [] }),
    'POST api/subscriptionmembergroupmembers': (body) => links.push(JSON.parse(body)),
  });
  await userEvent.type(await screen.findByRole('textbox', { name: /Name/ }), 'Kitchen');
  await press(/Save/);
  // The pattern matches the key of the tab, which ends in "ts.Members", and not the crumb, which
  // ends in "ts.Member groups".
  await userEvent.click(await screen.findByRole('link', { name: /ts\.Members/ }));
  await press(/Add member/);
  await userEvent.click(await screen.findByRole('button', { name: 'Bo' }));
  // Waits until the group shows Bo before looking at the candidates again; otherwise the last
  // check could run against the old state.
  await screen.findByTitle('Bo');
  expect(links).toEqual([
    { subscriptionMemberGroupMemberId: 0, subscriptionMemberId: 2, subscriptionMemberGroupId: 7 },
  ]);
  await press(/Add member/);
  await screen.findByRole('button', { name: 'Ada' });
  expect(screen.queryByRole('button', { name: 'Bo' })).toBeNull();
});
