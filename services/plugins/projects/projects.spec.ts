import { beforeEach, expect, it } from 'vitest';
import { backend } from '../../backend/backend.ts';
import { Api } from '../../engine/api.ts';
import type { Right } from '../../engine/resource.ts';
import { type Json, Store } from '../../engine/store.ts';
import { asked } from '../../testing/asked.ts';
import { putPeople } from '../../testing/put-people.ts';
import { places } from '../places/places.ts';
import { projects } from './projects.ts';

let api: Api;
let people: Record<string, Json>;

/** The answer, or the status with which it was refused. Addresses begin with their API: "projects/projects/a". */
function ask(person: string | undefined, method: string, address: string, body?: unknown): Json | Json[] | number {
  const [whole = '', search = ''] = address.split('?');
  const [, plugin, path = ''] = /^(places|projects|backend)\/(.*)$/.exec(whole)!;
  const query = Object.fromEntries(new URLSearchParams(search));
  const user = person ? people[person] : undefined;
  return asked(api, { plugin: plugin === 'backend' ? '' : plugin, method, path, query, search, body, user });
}
const get = (person: string | undefined, address: string) => ask(person, 'GET', address);
const names = (answer: Json | Json[] | number) => (Array.isArray(answer) ? answer.map(({ name }) => name) : answer);

/** One record of each kind in a project, or outside of all. */
function fill(systemTags: string | null, key: string) {
  api.put('appletobjectforms', {
    appletObjectFormGuid: `form-${key}`,
    appletId: 1,
    name: 'Questions',
    systemTags,
    fieldGroups: [{ name: 'One', fields: [{ name: 'What?' }] }],
  });
  api.put('appletcalendars', {
    appletCalendarGuid: `calendar-${key}`,
    appletId: 1,
    name: 'Times',
    systemTags,
    events: [{ title: 'Start' }],
  });
  api.put('appletfiles', { appletFileGuid: `file-${key}`, appletId: 1, fileName: 'plan.pdf', systemTags });
  const { mapId } = api.put('maps', { mapGuid: `map-${key}`, appletGuid: 'a', name: 'Site', mapType: 2, systemTags });
  const { placeTypeId } = api.put('placetypes', { mapId, name: 'Gate' });
  api.put('places', { placeGuid: `place-${key}`, mapId, name: 'North gate', placeTypeId, latitude: 1, longitude: 1 });
}
const LISTS = ['backend/appletobjectforms/a', 'backend/appletcalendars/a', 'backend/appletfiles/a', 'places/maps/a'];
const countsIn = (person: string | undefined, guid?: string) =>
  LISTS.map((list) => get(person, list + (guid ? `?systemTags=${guid}` : ''))).map((answer) =>
    Array.isArray(answer) ? answer.length : answer,
  );

/** Astrid may do all, Omar has single rights on projects and reads pages, Elias takes part in the closed project, Karin is a stranger. */
beforeEach(() => {
  api = new Api(new Store(), { '': backend, places, projects });
  people = putPeople(api, 'elias', 'karin');
  for (const selector of ['projects', 'forms', 'calendar', 'media', 'maps', 'objects'])
    api.put('plugins', { selector });
  for (const selector of ['forms-widget', 'places-widget', 'projects-widget']) api.put('widgets', { selector });
  api.put('projectplugindefinitions', { pluginId: 3, type: 3, name: 'Forms' });
  api.put('applets', {
    appletId: 1,
    appletGuid: 'a',
    subscriptionId: 1,
    plugins: [
      { pluginId: 1, memberPermissions: [{ subscriptionMemberId: 2 }] },
      { pluginId: 2 },
      { pluginId: 5 },
      { pluginId: 6, memberPermissions: [{ subscriptionMemberId: 2, read: true }] },
    ],
    objects: [{ appletObjectId: 1, allowAnonymousAccess: true }],
  });
  api.put('applets', { appletId: 2, appletGuid: 'b', subscriptionId: 2 });
  api.put('appletusers', { appletUserGuid: 'elias', appletId: 1, userId: 3, invitationAcceptedDate: '2027-01-01' });
  const project = (projectGuid: string, more: Json) =>
    api.put('projects', { projectGuid, appletGuid: 'a', name: projectGuid, icon: 'fa-cubes', ...more });
  project('open', { isPublic: true });
  project('closed', {});
  project('type', { isProjectType: true, isPublic: true });
  api.put('projectmembers', { projectId: 2, name: 'Elias', isActive: true, appletUserGuid: 'elias' });
  for (const guid of ['open', 'closed', 'type']) fill(guid, guid);
});

it('opens a closed project to its active members and to whoever has the right, and to nobody else', () => {
  const inside = [
    'projects/projects/details/closed',
    'projects/projects/members/user/closed',
    'backend/appletobjectforms/details/form-closed',
    'backend/appletcalendarevents/calendar-closed',
    'backend/appletfiles/details/file-closed',
    'places/maps/details/map-closed',
    'places/places/map-closed',
    'places/places/details/place-closed',
  ];
  const answer = (person?: string) => inside.map((address) => typeof get(person, address) !== 'number');
  const all = inside.map(() => true);
  const none = inside.map(() => false);
  expect([answer(), answer('karin'), answer('omar')]).toEqual([none, none, none]);
  expect([answer('elias'), answer('astrid')]).toEqual([all, all]);
  expect([countsIn('karin', 'closed'), countsIn(undefined, 'type')]).toEqual([
    [403, 403, 403, 403],
    [401, 401, 401, 401],
  ]);
  expect([countsIn('elias', 'closed'), countsIn(undefined, 'open')]).toEqual([
    [1, 1, 1, 1],
    [1, 1, 1, 1],
  ]);
  const answerForm = (person: string) =>
    ask(person, 'POST', 'backend/appletobjectformcontent', { appletObjectFormId: 2 });
  expect([answerForm('karin'), typeof answerForm('elias')]).toEqual([403, 'object']);
  const member = api.all('projectmembers')[0]!;
  api.update('projectmembers', member, { isActive: false });
  expect(answer('elias')).toEqual(none);
});

it('lists public projects for all, and their own for members, level by level', () => {
  api.put('projectchildcategories', { projectChildCategoryGuid: 'c', projectId: 1, name: 'Parts' });
  const child = { appletGuid: 'a', name: 'Child', isPublic: true, projectChildCategoryId: 1 };
  const { projectId } = api.put('projects', child);
  const list = (person: string | undefined, query: string) => names(get(person, `projects/projects/user/a?${query}`));
  expect(list(undefined, 'projectTypes=public')).toEqual(['open']);
  expect(list('elias', 'projectTypes=user')).toEqual(['closed']);
  expect(list(undefined, 'projectTypes=user')).toEqual([]);
  expect(list(undefined, 'projectTypes=public&projectChildCategoryGuid=c')).toEqual(['Child']);
  expect(names(get('astrid', 'projects/projects/a'))).toEqual(['open', 'closed']);
  expect(names(get('astrid', 'projects/projects/projectchildren/c'))).toEqual(['Child']);
  expect(get('karin', 'projects/projects/a')).toBe(403);
  api.put('projectmembers', { projectId, appletUserGuid: 'elias', name: 'Elias' });
  expect(list('elias', 'projectTypes=user')).toEqual(['closed', 'Child']); // nothing else leads there
});

it('leaves the pictures of projects and plans out of every archive', () => {
  for (const systemTags of ['projects', 'maps', null]) {
    api.put('appletfiles', { appletId: 1, fileName: `${systemTags}.png`, systemTags });
  }
  const files = (person?: string, query = '') => get(person, `backend/appletfiles/a${query}`);
  for (const person of [undefined, 'astrid']) {
    expect(files(person)).toMatchObject([{ fileName: 'null.png' }]);
    expect([files(person, '?systemTags=projects'), files(person, '?systemTags=maps')]).toEqual([[], []]);
  }
});

it('lets each right on projects do what it names, in projects and nowhere else', () => {
  const place = { name: 'New', latitude: 1, longitude: 1 };
  const tries = (systemTags: string | null, key: string): Record<Right, readonly (() => unknown)[]> => ({
    read: [
      () => get('omar', 'projects/projects/a'),
      () => get('omar', `projects/projects/members/${key}`),
      () => get('omar', `projects/projectnotes/${key}`),
    ],
    create: [
      () => ask('omar', 'POST', 'backend/appletobjectforms', { appletId: 1, name: 'New', systemTags }),
      () => ask('omar', 'POST', 'backend/appletcalendars', { appletId: 1, name: 'New', systemTags }),
      () => ask('omar', 'POST', 'backend/appletfiles', { appletId: 1, appletFileGuid: 'new', systemTags }),
      () => ask('omar', 'POST', 'places/maps', { appletGuid: 'a', name: 'New', mapType: 2, systemTags }),
      () => ask('omar', 'POST', 'places/places', { mapId: api.byGuid('maps', `map-${key}`)!['mapId'], ...place }),
    ],
    edit: [
      () => ask('omar', 'PUT', `backend/appletobjectforms/form-${key}`, { name: 'Questions' }),
      () => ask('omar', 'PUT', `backend/appletcalendars/calendar-${key}`, { name: 'Times' }),
      () => ask('omar', 'PUT', `backend/appletfiles/file-${key}`, { tags: 'new' }),
      () => ask('omar', 'PUT', `places/maps/map-${key}`, { name: 'Site' }),
      () => ask('omar', 'PUT', `places/places/place-${key}`, place),
    ],
    delete: [
      () => ask('omar', 'DELETE', `backend/appletobjectforms/form-${key}`),
      () => ask('omar', 'DELETE', `backend/appletcalendars/calendar-${key}`),
      () => ask('omar', 'DELETE', `backend/appletfiles/file-${key}`),
      () => ask('omar', 'DELETE', `places/places/place-${key}`),
      () => ask('omar', 'DELETE', `places/maps/map-${key}`),
    ],
  });
  const own: Record<Right, readonly (() => unknown)[]> = {
    read: [],
    create: [
      () => ask('omar', 'POST', 'projects/projects', { appletGuid: 'a', name: 'New', icon: 'fa-cubes' }),
      () => ask('omar', 'POST', 'projects/projectnotes', { projectId: 1, text: 'New' }),
    ],
    edit: [() => ask('omar', 'PUT', 'projects/projects/open', { name: 'open' })],
    delete: [() => ask('omar', 'DELETE', 'projects/projects/closed')],
  };
  fill(null, 'outside');
  const rights = api.all('appletpluginsubscriptionmemberpermissions')[0]!;
  for (const given of ['read', 'create', 'edit', 'delete'] as const) {
    const single = { read: false, create: false, edit: false, delete: false, [given]: true };
    api.update('appletpluginsubscriptionmemberpermissions', rights, single);
    const inside = tries('open', 'open');
    for (const right of ['read', 'create', 'edit', 'delete'] as const) {
      const refused = [...inside[right], ...own[right]].map((request) => request() === 403);
      expect(refused, `${right} with ${given}`).toEqual(refused.map(() => right !== given));
      if (right === 'read') continue;
      const outside = tries(null, 'outside')[right].map((request) => request());
      expect(outside, `${right} outside with ${given}`).toEqual(outside.map(() => 403));
    }
  }
});

it('links members to users of the applet alone, and keeps those whose user has left it', () => {
  api.put('appletusers', { appletUserGuid: 'elsewhere', appletId: 2 });
  const post = (person: string, appletUserGuid: string) =>
    ask(person, 'POST', 'projects/projects/members', { projectId: 1, name: 'Elias', appletUserGuid });
  const rights = api.all('appletpluginsubscriptionmemberpermissions')[0]!;
  api.update('appletpluginsubscriptionmemberpermissions', rights, { create: true });
  expect(post('astrid', 'elsewhere')).toBe(400);
  expect(post('omar', 'elias')).toBe(403); // who may not know the applet's users
  const { projectMemberGuid } = post('astrid', 'elias') as Json;
  api.drop('appletusers', api.byGuid('appletusers', 'elias')!);
  const body = { name: 'Elias Ek', appletUserGuid: 'elias' };
  expect(ask('astrid', 'PUT', `projects/projects/members/${projectMemberGuid}`, body)).toMatchObject(body);
});

it('takes no file from outside into a project by its guid', () => {
  fill(null, 'outside');
  const rights = api.all('appletpluginsubscriptionmemberpermissions')[0]!;
  api.update('appletpluginsubscriptionmemberpermissions', rights, { create: true });
  const upload = (appletFileGuid: string) =>
    ask('omar', 'POST', 'backend/appletfiles', {
      appletId: 1,
      appletFileGuid,
      filePath: '/mine.pdf',
      systemTags: 'open',
    });
  expect(upload('file-outside')).toBe(409);
  expect([upload('new'), upload('new')]).toMatchObject([{ appletFileId: 5 }, { appletFileId: 5 }]);
});

it('leaves the records of projects out of lists and names, unless a name means no other', () => {
  const form = (person?: string) => get(person, 'backend/appletobjectforms/a?name=Questions');
  expect(countsIn('astrid')).toEqual([0, 0, 0, 0]);
  expect(form()).toMatchObject([{ appletObjectFormGuid: 'form-open' }]);
  // A page that names the closed project's form shows it to everybody.
  api.drop('projects', api.byGuid('projects', 'open')!);
  expect(form()).toEqual([]);
  const settings = JSON.stringify({ formName: 'Questions' });
  api.put('appletobjectwidgets', { appletObjectId: 1, widgetId: 1, settings });
  expect(form()).toMatchObject([{ appletObjectFormGuid: 'form-closed' }]);
  fill(null, 'outside');
  expect(form()).toMatchObject([{ appletObjectFormGuid: 'form-outside' }]);
  expect(get(undefined, 'places/maps/details?appletGuid=a&name=Site')).toMatchObject({ mapGuid: 'map-outside' });
  expect(get(undefined, 'backend/appletobjectforms/details/form-closed')).toBe(401);
});

it('lets visitors answer forms and set places where a page shows projects', () => {
  const content = { appletObjectFormId: 1, values: [] };
  const entry = ask('karin', 'POST', 'backend/appletobjectformcontent', content) as Json;
  const change = () =>
    ask('karin', 'PUT', `backend/appletobjectformcontent/${String(entry['appletObjectFormContentGuid'])}`, content);
  const place = (person: string | undefined, MapId = 1) =>
    ask(person, 'POST', 'places/places', { MapId, name: 'Mine', latitude: 1, longitude: 1 });
  expect([change(), place('karin')]).toEqual([403, 403]);
  api.put('appletobjectwidgets', { appletObjectId: 1, widgetId: 3, settings: '{"showForms":true}' });
  expect(change()).toMatchObject({ appletObjectFormId: 1 });
  expect([place('karin'), place(undefined), place('karin', 2), place('elias', 2)]).toMatchObject([
    { name: 'Mine' },
    401,
    403,
    { name: 'Mine' },
  ]);
});

it('makes projects of a type with all that was prepared, also inside the type itself', () => {
  const type = { projectId: 3 };
  api.put('projectplugins', { ...type, pluginId: 3, name: 'Our questions', icon: 'fa-star' });
  api.put('projectnotes', { ...type, text: 'Call the neighbours' });
  api.put('projectmembers', { ...type, name: 'Astrid' });
  api.put('projectchildcategories', { ...type, projectChildCategoryGuid: 'parts', name: 'Parts', icon: 'fa-cube' });
  api.put('projects', {
    projectGuid: 'part',
    appletGuid: 'a',
    name: 'Part',
    icon: 'fa-cube',
    projectChildCategoryId: 1,
  });
  fill('part', 'part');
  ask('astrid', 'POST', 'backend/appletobjectformcontent', { appletObjectFormId: 3, values: [] });

  const create = (query = '') => get('astrid', `projects/projects/createfromprojecttype/type${query}`);
  create();
  create();
  create('?projectChildCategoryGuid=parts');
  const made = get('astrid', 'projects/projects/a') as Json[];
  expect(names(made)).toEqual(['open', 'closed', 'type', 'type 2']);
  expect(names(get('astrid', 'projects/projects/projectchildren/parts'))).toEqual(['Part', 'type']);

  const [first, second] = made.slice(2).map(({ projectGuid }) => String(projectGuid));
  const details = get(
    'astrid',
    `projects/projects/details/${first}?includes=Plugins.Plugin,ProjectChildCategories,ProjectType`,
  );
  expect(details).toMatchObject({
    isProjectType: false,
    isPublic: true,
    projectType: { name: 'type' },
    plugins: [{ name: 'Our questions', icon: 'fa-star', plugin: { type: 3 } }],
    projectChildCategories: [{ name: 'Parts' }],
  });
  expect(get('astrid', `projects/projectnotes/${first}`)).toMatchObject([{ text: 'Call the neighbours' }]);
  expect(get('astrid', `projects/projects/members/${first}`)).toEqual([]);
  expect(countsIn('astrid', first)).toEqual([1, 1, 1, 1]);
  const [form] = get('astrid', `backend/appletobjectforms/a?systemTags=${first}&includes=FieldGroups.Fields`) as Json[];
  expect(form).toMatchObject({ fieldGroups: [{ fields: [{ name: 'What?' }] }] });
  expect(get('astrid', `backend/appletobjectformcontent/${String(form!['appletObjectFormGuid'])}`)).toEqual([]);

  // Each has its own, down to the child projects, and nothing stays behind when one goes.
  const { projectChildCategoryGuid } = (details as { projectChildCategories: Json[] }).projectChildCategories[0]!;
  const [child] = get('astrid', `projects/projects/projectchildren/${String(projectChildCategoryGuid)}`) as Json[];
  const childGuid = String(child!['projectGuid']);
  expect(countsIn('astrid', childGuid)).toEqual([1, 1, 1, 1]);
  ask('astrid', 'DELETE', `projects/projects/${first}`);
  expect(get('astrid', `projects/projects/details/${childGuid}`)).toBe(404);
  expect([countsIn('astrid', childGuid), countsIn('astrid', first), countsIn('astrid', second)]).toEqual([
    [0, 0, 0, 0],
    [0, 0, 0, 0],
    [1, 1, 1, 1],
  ]);
});

it('keeps applets apart', () => {
  api.put('projects', { projectId: 9, projectGuid: 'other', appletGuid: 'b', name: 'Other' });
  api.put('projectchildcategories', { projectChildCategoryId: 9, projectChildCategoryGuid: 'others', projectId: 9 });
  const child = { appletGuid: 'a', name: 'Child', icon: 'fa-cube', projectChildCategoryId: 9 };
  expect([
    ask('astrid', 'POST', 'projects/projects', child),
    get('astrid', 'projects/projects/createfromprojecttype/type?projectChildCategoryGuid=others'),
    ask('astrid', 'POST', 'backend/appletobjectforms', { appletId: 1, name: 'Spy', systemTags: 'other' }),
  ]).toEqual([400, 400, 400]);
});
