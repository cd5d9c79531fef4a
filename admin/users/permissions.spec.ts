import { TestBed } from '@angular/core/testing';
import { screen, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { offeredRights, type Plugin } from '@velko/records/plugin';
import { openWorkspace } from '../testing/open-workspace';

const permissions = '/applets/a1/permissions';
const open = (url: string, answers: Answers) =>
  openWorkspace(url, {
    plugins: [{ selector: 'permissions' }, { selector: 'users' }, { selector: 'objects' }],
    answers,
  });
const button = (name: string | RegExp) => screen.findByRole<HTMLButtonElement>('button', { name });

it.each([
  ['{"permissions":["edit","read"]}', ['read', 'edit']],
  ['{"permissions":"read,delete"}', ['read', 'delete']],
  ['{"permissions":"na"}', []],
  ['{"channelTypes":[]}', []],
  ['no JSON', []],
  ['null', []],
  [null, []],
])('knows the rights that a plug-in offers: %s', (settings, rights) =>
  expect(offeredRights({ settings } as Plugin)).toEqual(rights),
);

describe('access grants', () => {
  const isOpen = /“Everybody may read” is on/;
  const harbour = { appletId: 1, appletGuid: 'a1', subscriptionId: 1, name: 'Harbour' };
  const omar = {
    appletUserId: 3,
    appletUserGuid: 'u3',
    appletId: 1,
    user: { name: 'Omar', email: 'omar@example.com' },
  };
  const kiosk = { appletUserGroupId: 5, appletUserGroupGuid: 'g5', appletId: 1, name: 'Kiosk', isActive: true };
  const till = { appletObjectId: 9, appletObjectGuid: 'o9', appletId: 1, name: 'Till' };
  const records: Answers = {
    'GET api/appletUsers/a1': () => [omar],
    'GET api/appletusers/details/u3': () => omar,
    'GET api/appletusergroups/a1': () => [kiosk],
    'GET api/appletusergroups/details/g5': () => kiosk,
    'GET api/appletobjects/a1': () => [till],
    'GET api/appletobjects/details/o9': () => till,
  };
  const onApplet = 'api/appletuserpermissions';
  const onObject = 'api/appletobjectuserpermissions';
  it.each([
    [`${permissions}/users`, `${onApplet}/users/applet/a1`, 'User,User.User', 'Omar', { appletId: 1, appletUserId: 3 }],
    [
      `${permissions}/user-groups`,
      `${onApplet}/usergroups/applet/a1`,
      'UserGroup',
      'Kiosk',
      { appletId: 1, appletUserGroupId: 5 },
    ],
    [
      '/applets/a1/objects/o9/permissions-users',
      `${onObject}/users/object/o9`,
      'User,User.User',
      'Omar',
      { appletObjectId: 9, appletUserId: 3 },
    ],
    [
      '/applets/a1/objects/o9/permissions-user-groups',
      `${onObject}/usergroups/object/o9`,
      'UserGroup',
      'Kiosk',
      { appletObjectId: 9, appletUserGroupId: 5 },
    ],
    [
      '/applets/a1/users/users/u3/permissions-applet',
      `${onApplet}/users/user/u3`,
      'Applet',
      'Harbour',
      { appletUserId: 3, appletId: 1 },
    ],
    [
      '/applets/a1/users/users/u3/permissions-objects',
      `${onObject}/users/user/u3`,
      'Object',
      'Till',
      { appletUserId: 3, appletObjectId: 9 },
    ],
    [
      '/applets/a1/users/user-groups/g5/permissions-applet',
      `${onApplet}/usergroups/usergroup/g5`,
      'Applet',
      'Harbour',
      { appletUserGroupId: 5, appletId: 1 },
    ],
    [
      '/applets/a1/users/user-groups/g5/permissions-objects',
      `${onObject}/usergroups/usergroup/g5`,
      'Object',
      'Till',
      { appletUserGroupId: 5, appletObjectId: 9 },
    ],
  ])('are given at %s', async (url, rows, includes, name, ids) => {
    let grant: object | undefined;
    const resource = rows.split('/', 2).join('/');
    const idKey = resource === onApplet ? 'appletUserPermission' : 'appletObjectUserPermission';
    const place = resource === onApplet ? 'permissions/general' : 'objects/o9/permissions-general';
    let allowAnonymousAccess = true;
    const requests = await open(url, {
      ...records,
      'GET api/applets/details/a1': () => ({ ...harbour, allowAnonymousAccess }),
      'GET api/appletobjects/details/o9': () => ({ ...till, allowAnonymousAccess }),
      [`GET ${rows}`]: () =>
        grant
          ? [
              {
                ...grant,
                [`${idKey}Guid`]: 'p1',
                user: omar,
                userGroup: kiosk,
                object: till,
                applet: harbour,
              },
            ]
          : [],
      [`POST ${resource}`]: (body) => void (grant = JSON.parse(body) as object),
      [`DELETE ${resource}/p1`]: () => void (grant = undefined),
    });
    await userEvent.click(await button(/Add/));
    await userEvent.click(await screen.findByRole('button', { name: new RegExp(`^${name}`) }));
    await screen.findByText(name, { selector: '.name-label' });
    expect(grant).toEqual({ [`${idKey}Id`]: 0, ...ids });
    expect(requests).toContain(`GET ${rows}?includes=${includes}`);
    const [told, ...others] = screen.getAllByText(isOpen);
    expect(told!.parentElement!.querySelector('a')!.getAttribute('href')).toBe(`/applets/a1/${place}`);
    expect(others).toEqual([]);
    allowAnonymousAccess = false;
    await userEvent.click(await button(/Remove/));
    await userEvent.click(await button(/OK/));
    await screen.findByText(/No .* found/);
    expect(screen.queryByText(isOpen)).toBeNull();
  });

  it('name what is open to everybody, without a way to the switch for those who may not go there', async () => {
    const office = { ...till, name: 'Office', allowAnonymousAccess: false };
    await openWorkspace('/applets/a1/users/users/u3/permissions-objects', {
      role: 3,
      plugins: [
        { selector: 'users', rights: { read: true } },
        { selector: 'objects', rights: { read: true } },
        { selector: 'permissions' },
      ],
      answers: {
        ...records,
        [`GET ${onObject}/users/user/u3`]: () =>
          [till, office].map((object, id) => ({ appletObjectUserPermissionGuid: `p${id}`, object })),
      },
    });
    await screen.findByText('Office');
    expect(screen.getAllByText(isOpen)).toHaveLength(1);
    expect(screen.queryByRole('link', { name: isOpen })).toBeNull();
  });
});

describe('rights of a member', () => {
  const omar = { subscriptionMemberId: 2, subscriptionMemberGuid: 'm2', role: 3, user: { name: 'Omar' } };
  const row = { appletSubscriptionMemberPermissionId: 1, appletSubscriptionMemberPermissionGuid: 'r1', appletId: 1 };
  const plugin = (id: number, name: string, ...rights: string[]) => ({
    appletPluginId: id,
    pluginId: id,
    plugin: { pluginId: id, name, selector: name, settings: JSON.stringify({ permissions: rights }) },
  });
  const forms = plugin(1, 'Forms', 'read', 'create', 'edit', 'delete');
  const design = plugin(2, 'Design', 'read', 'edit');
  const pluginRow = (id: number, installed: object, rights: object) => ({
    appletPluginSubscriptionMemberPermissionId: id,
    appletPluginSubscriptionMemberPermissionGuid: `p${id}`,
    plugin: installed,
    ...rights,
  });
  const bodies: Record<string, Record<string, unknown>> = {};
  let refused = '';
  const put = (name: string) => (body: string) => {
    if (refused === name) throw new Error(`${name} refused`);
    bodies[name] = JSON.parse(body) as Record<string, unknown>;
  };
  const rows = [pluginRow(1, forms, { read: true, create: true }), pluginRow(2, design, { read: true })];
  const answers: Answers = {
    'GET api/appletsubscriptionmemberpermissions/members/a1': () => [
      { ...row, subscriptionMemberId: 2, member: omar, read: true },
    ],
    'GET api/applets/details/a1': () => ({
      appletId: 1,
      appletGuid: 'a1',
      subscriptionId: 1,
      name: 'Harbour',
      subscription: { subscriptionGuid: 's1' },
    }),
    'GET api/subscriptionmembers/s1': () => [
      omar,
      { ...omar, subscriptionMemberId: 3, role: 2, user: { name: 'Britt' } },
    ],
    'GET api/appletpluginsubscriptionmemberpermissions/members/a1': () => rows,
    'PUT api/appletsubscriptionmemberpermissions/r1': put('general'),
    'PUT api/appletpluginsubscriptionmemberpermissions/p1': put('forms'),
    'PUT api/appletpluginsubscriptionmemberpermissions/p2': put('design'),
  };
  const box = (plugin: string, right: string) =>
    within(screen.getByRole('group', { name: plugin })).queryByRole<HTMLInputElement>('checkbox', {
      name: new RegExp(right),
    });

  beforeEach(async () => {
    for (const name of Object.keys(bodies)) delete bodies[name];
    refused = '';
    await open(`${permissions}/administration-members`, answers);
    await userEvent.click(await button('Omar'));
    await userEvent.click(await screen.findByRole('tab', { name: /Plugins/ }));
    await screen.findByRole('group', { name: 'Forms' });
  });

  it('show what each plug-in knows, and go out in one go', async () => {
    expect([box('Design', 'Create'), box('Design', 'Delete')]).toEqual([null, null]);
    await userEvent.click(box('Forms', 'Create')!);
    await userEvent.click(await button(/Save/));
    await screen.findByText(/The permissions have been saved/);
    expect(Object.keys(bodies)).toEqual(['general', 'forms']);
    expect(bodies['general']).toMatchObject({ SubscriptionMemberId: 2, Read: true, Edit: false, Delete: false });
    expect(bodies['forms']).toMatchObject({ read: true, create: false });
    expect((await button(/Save/)).disabled).toBe(true);
  });

  it('count as changed until each of them is stored', async () => {
    refused = 'design';
    await userEvent.click(box('Forms', 'Create')!);
    await userEvent.click(box('Design', 'Read')!);
    await userEvent.click(await button(/Save/));
    await screen.findByText(/design refused/);
    expect(screen.queryByText(/have been saved/)).toBeNull();
    expect(box('Design', 'Read')!.checked).toBe(false);
    refused = '';
    await expect.poll(async () => (await button(/Save/)).disabled).toBe(false);
    await userEvent.click(await button(/Save/));
    await screen.findByText(/The permissions have been saved/);
    expect(bodies['design']).toMatchObject({ read: false });
  });
});

it('never takes a refused switch along with another save', async () => {
  let isRefused = true;
  const bodies: object[] = [];
  await open(`${permissions}/general`, {
    'PUT api/applets/a1': (body) => {
      if (isRefused) throw new Error('Refused');
      bodies.push(JSON.parse(body) as object);
      return JSON.parse(body);
    },
  });
  await userEvent.click(await screen.findByRole('switch', { name: /Everybody may read/ }));
  await userEvent.click(await button(/Save/));
  await screen.findByText('Refused');
  isRefused = false;
  const { AppletWorkspace } = await import('../workspace/applet-workspace');
  await TestBed.inject(AppletWorkspace).save({ name: 'Pier' });
  expect(bodies[0]).not.toHaveProperty('allowAnonymousAccess');
});
