import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import type { Answers } from '@velko/core/testing/stand-in-api';
import type { Rights } from '@velko/records/plugin';
import { openWorkspace } from '../testing/open-workspace';

const anna = { userId: 7, userGuid: 'anna', name: 'Anna Berg', email: 'anna@example.com' };
const stored = { appletUserId: 1, appletUserGuid: 'u1', appletId: 1, userId: 7, isActive: true, user: anna };
const users = '/applets/a1/users/users';

/** The applet's users, as somebody with these rights, or who may do everything. */
function open(url: string, answers: Answers, rights?: Rights): Promise<string[]> {
  const plugins = [{ selector: 'users', rights }];
  return openWorkspace(url, {
    role: rights ? 3 : 1,
    plugins,
    answers: { 'GET api/appletusergroups/a1': () => [], ...answers },
  });
}
const button = (name: string | RegExp) => screen.findByRole<HTMLButtonElement>('button', { name });
const address = () => TestBed.inject(Router).url;

describe('a new user', () => {
  const bodies: unknown[] = [];
  const answers: Answers = {
    'GET api/users/details/anna': () => anna,
    'GET api/appletUsers/a1': () => [],
    'GET api/appletusers/details/u1': () => stored,
    'POST api/appletusers': (body) => {
      bodies.push(JSON.parse(body));
      return { ...stored, user: undefined };
    },
  };
  beforeEach(() => void (bodies.length = 0));

  it('needs a name where nobody has the address yet, which is shown', async () => {
    sessionStorage.setItem('newUserGuidOrEmail', 'lena@example.com');
    await open(`${users}/create`, answers);
    await screen.findByText('lena@example.com');
    expect((await button(/Save/)).disabled).toBe(true);
    await userEvent.type(screen.getByPlaceholderText(/Name/), 'Lena');
    await userEvent.click(await button(/Save/));
    await expect.poll(address).toBe(`${users}/u1/properties`);
    const account = { Name: 'Lena', Email: 'lena@example.com', IsActive: true };
    expect(bodies).toEqual([{ AppletUserId: 0, AppletId: 1, UserId: 0, ...account, User: account }]);
    expect(sessionStorage.getItem('newUserGuidOrEmail')).toBeNull();
  });

  it('is made once, also when the invitation fails', async () => {
    sessionStorage.setItem('newUserGuidOrEmail', 'anna');
    const requests = await open(`${users}/create`, answers);
    await userEvent.click(await screen.findByRole('checkbox', { name: /Send invitation now/ }));
    await userEvent.dblClick(await button(/Save/));
    await expect.poll(address).toBe(`${users}/u1/properties`);
    expect(requests.filter((request) => request.startsWith('POST'))).toEqual([
      'POST api/appletusers',
      'POST api/appletusers/sendinvitation/u1?sendAllApplets=false',
    ]);
    expect(bodies).toMatchObject([{ UserId: 7 }]);
    expect(bodies[0]).not.toHaveProperty('User');
  });

  it('calls nobody back who has gone elsewhere while the invitation was told', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
    const sent = { 'POST api/appletusers/sendinvitation/u1': () => ({ invitationDate: '2026-09-01' }) };
    sessionStorage.setItem('newUserGuidOrEmail', 'anna');
    await open(`${users}/create`, { ...answers, ...sent });
    await userEvent.click(await screen.findByRole('checkbox', { name: /Send invitation now/ }));
    await userEvent.click(await button(/Save/));
    await screen.findByText(/An invitation has been sent to anna@example.com/);
    await TestBed.inject(Router).navigateByUrl('/applets/a1/users/user-groups');
    await vi.advanceTimersByTimeAsync(5000);
    expect(address()).toBe('/applets/a1/users/user-groups');
    vi.useRealTimers();
  });

  it('is nobody as long as nobody was chosen', async () => {
    await open(`${users}/create`, answers);
    await expect.poll(address).toBe(users);
  });
});

it('keeps what was saved when the tab changes, and takes nobody into a group twice', async () => {
  const links: object[] = [];
  let sent = 0;
  const kiosk = { appletUserGroupId: 5, appletUserGroupGuid: 'g5', name: 'Kiosk' };
  const requests = await open(`${users}/u1`, {
    'GET api/appletusers/details/u1': () => ({ ...stored, userGroups: [...links] }),
    'GET api/appletusergroups/a1': () => [kiosk],
    'PUT api/appletusers/u1': () => null,
    'POST api/appletusergroupusers': () => {
      sent++;
      links.push({ appletUserGroupUserGuid: 'l1', appletUserGroupId: 5, userGroup: kiosk });
    },
  });
  await userEvent.click(await screen.findByRole('switch'));
  await userEvent.click(await button(/Save/));
  await screen.findByText(/The user has been saved/);
  const before = requests.length;
  await userEvent.click(screen.getByRole('link', { name: /User groups/ }));
  await button(/Add user group/);
  await userEvent.click(screen.getByRole('link', { name: /Properties/ }));
  expect((await screen.findByRole<HTMLInputElement>('switch')).checked).toBe(false);
  expect(requests).toHaveLength(before);

  await userEvent.click(screen.getByRole('link', { name: /User groups/ }));
  await userEvent.click(await button(/Add user group/));
  await userEvent.dblClick(await button('Kiosk'));
  await screen.findByText('Kiosk', { selector: '.name-label' });
  await userEvent.click(await button(/Add user group/));
  await screen.findByText(/No user groups to add/);
  expect(sent).toBe(1);
});

it('switches off somebody whose account has no name', async () => {
  await open(`${users}/u1`, { 'GET api/appletusers/details/u1': () => ({ ...stored, user: { ...anna, name: null } }) });
  await userEvent.click(await screen.findByRole('switch'));
  expect((await button(/Save/)).disabled).toBe(false);
});

it('opens nobody who belongs to another applet: a save would write this one’s name on them', async () => {
  await open(`${users}/u1`, { 'GET api/appletusers/details/u1': () => ({ ...stored, appletId: 2 }) });
  await screen.findByText(/There is no such user/);
  expect(screen.queryByText('anna@example.com')).toBeNull();
});

it('leaves each control to those who have its right', async () => {
  const answers = { 'GET api/appletUsers/a1': () => [{ ...stored, invitationDate: null }] };
  const controls = { create: /Add user/, edit: /Send invitation/, delete: /Remove/ };
  for (const right of ['create', 'edit', 'delete'] as const) {
    TestBed.resetTestingModule();
    await open(users, answers, { read: true, [right]: true });
    await screen.findByText('Anna Berg');
    const free: string[] = [];
    for (const [name, text] of Object.entries(controls)) if (!(await button(text)).disabled) free.push(name);
    expect(free).toEqual([right]);
  }
});
