import { beforeEach, expect, it } from 'vitest';
import { backend } from '../../backend/backend.ts';
import { Api } from '../../engine/api.ts';
import type { Right } from '../../engine/resource.ts';
import { type Json, Store } from '../../engine/store.ts';
import { asked } from '../../testing/asked.ts';
import { putPeople } from '../../testing/put-people.ts';
import { places } from './places.ts';
import { projects } from '../projects/projects.ts';

let api: Api;
let people: Record<string, Json>;

/** The answer, or the status with which it was refused. */
function ask(person: string | undefined, method: string, path: string, body?: unknown, query = {}): Json | number {
  const user = person ? people[person] : undefined;
  return asked(api, { plugin: 'places', method, path, body, query, user });
}
const POSITION = { latitude: 58.3, longitude: 11.2 };
const names = (answer: Json | number) => (answer as unknown as Json[]).map(({ name }) => name);

/** Astrid may do all, Omar has single rights on maps, Elias is nobody's member. */
beforeEach(() => {
  api = new Api(new Store(), { '': backend, places, projects });
  people = putPeople(api, 'elias');
  api.put('plugins', { pluginId: 1, selector: 'maps' });
  api.put('plugins', { pluginId: 2, selector: 'drawings' });
  api.put('widgets', { widgetId: 1, selector: 'places-widget' });
  api.put('widgets', { widgetId: 2, selector: 'places-widget' });
  api.put('applets', {
    appletId: 1,
    appletGuid: 'a',
    subscriptionId: 1,
    plugins: [{ pluginId: 1, memberPermissions: [{ subscriptionMemberId: 2 }] }, { pluginId: 2 }],
    objects: [{ appletObjectId: 1, allowAnonymousAccess: true }],
  });
  const map = (mapId: number, mapGuid: string, name: string, more = {}) =>
    api.put('maps', { mapId, mapGuid, appletGuid: 'a', name, mapType: 2, ...more });
  map(1, 'town', 'Town');
  map(2, 'piers', 'Piers', { mapType: 1, customMapFilePath: 'piers.png' });
  api.put('projects', { projectGuid: 'p', appletGuid: 'a', isPublic: true });
  map(3, 'project', 'Town', { systemTags: 'p' });
  api.put('placetypes', { placeTypeId: 1, placeTypeGuid: 'bath', mapId: 1, name: 'Bath' });
  api.put('places', { placeId: 1, placeGuid: 'jetty', mapId: 1, name: 'Jetty', placeTypeId: 1, ...POSITION });
});

it('finds maps by kind, by project and by name', () => {
  expect(names(ask(undefined, 'GET', 'maps/a', null, { mapType: '2' }))).toEqual(['Town']);
  expect(names(ask(undefined, 'GET', 'maps/a', null, { mapType: '1' }))).toEqual(['Piers']);
  expect(ask(undefined, 'GET', 'maps/a', null, { mapType: '2', systemTags: 'p' })).toMatchObject([{ mapId: 3 }]);
  expect(ask(undefined, 'GET', 'maps/details', null, { appletGuid: 'a', name: 'Town' })).toMatchObject({ mapId: 1 });
  expect(ask(undefined, 'GET', 'maps/details', null, { appletGuid: 'a', name: 'Gone' })).toBeNull();
  expect(ask(undefined, 'GET', 'maps/details/piers')).toMatchObject({ mapId: 2 });
});

it('lets each right do what it names, on the one kind of map only', () => {
  const tries: Record<Exclude<Right, 'read'>, readonly (() => Json | number)[]> = {
    create: [
      () => ask('omar', 'POST', 'maps', { AppletGuid: 'a', Name: 'New', MapType: 2 }),
      () => ask('omar', 'GET', 'maps/copy/town'),
      () => ask('omar', 'POST', 'places', { MapId: 1, Name: 'New', ...POSITION }),
      () => ask('omar', 'POST', 'placetypes', { MapId: 1, Name: 'New' }),
    ],
    edit: [
      () => ask('omar', 'PUT', 'maps/town', { Name: 'Town' }),
      () => ask('omar', 'POST', 'maps/town/polylines', '[]'),
      () => ask('omar', 'PUT', 'places/jetty', { Name: 'Jetty' }),
      () => ask('omar', 'PUT', 'placetypes/bath', { Name: 'Bath' }),
    ],
    delete: [
      () => ask('omar', 'DELETE', 'places/jetty'),
      () => ask('omar', 'DELETE', 'placetypes/bath'),
      () => ask('omar', 'DELETE', 'maps/town'),
    ],
  };
  const rights = api.all('appletpluginsubscriptionmemberpermissions')[0]!;
  for (const given of ['create', 'edit', 'delete'] as const) {
    api.update('appletpluginsubscriptionmemberpermissions', rights, { [given]: true });
    for (const [right, requests] of Object.entries(tries)) {
      const refused = requests.map((request) => request() === 403);
      expect(refused, `${right} with ${given}`).toEqual(requests.map(() => right !== given));
    }
    expect(ask('omar', 'PUT', 'maps/piers', { Name: 'Piers' })).toBe(403);
  }
});

it('lets visitors add and change places only where a placed widget offers it', () => {
  const add = (person?: string, MapId = 1) => ask(person, 'POST', 'places', { MapId, Name: 'Mine', ...POSITION });
  const change = () => ask('elias', 'PUT', 'places/jetty', { Name: 'Pier' });
  expect([add('elias'), change(), add()]).toEqual([403, 403, 401]);
  const place = (settings: object) =>
    api.put('appletobjectwidgets', { appletObjectId: 1, widgetId: 2, settings: JSON.stringify(settings) });
  place({ mapName: 'Town', allowCreatePlace: true });
  expect(add('elias')).toMatchObject({ name: 'Mine' });
  // The widget shows the map outside of projects.
  expect([add('elias', 3), change(), add()]).toEqual([403, 403, 401]);
  place({ mapName: 'Town', allowEditPlace: true });
  expect(change()).toMatchObject({ name: 'Pier', placeTypeId: 1 });
  expect(ask('elias', 'DELETE', 'places/jetty')).toBe(403);
});

it('copies a map whole, under a name of its own', () => {
  ask('astrid', 'POST', 'maps/town/polylines', '[{"latLngs":[],"placeType":"Bath"}]');
  ask('astrid', 'GET', 'maps/copy/town');
  ask('astrid', 'GET', 'maps/copy/town');
  expect(names(ask(undefined, 'GET', 'maps/a', null, { mapType: '2' }))).toContain('Town (3)');
  const copy = ask(undefined, 'GET', 'maps/details', null, { appletGuid: 'a', name: 'Town (2)' }) as Json;
  expect(copy['polylines']).toContain('Bath');
  const [jetty] = ask(undefined, 'GET', `places/${copy['mapGuid']}`, null, {
    includes: 'PlaceType',
  }) as unknown as Json[];
  expect(jetty).toMatchObject({ name: 'Jetty', placeType: { name: 'Bath', mapId: copy['mapId'] } });
  expect(jetty!['placeTypeId']).not.toBe(1);
});

it('leads from a place to its page until that is deleted', () => {
  const page = api.put('appletobjects', { appletId: 1, url: 'swimming' });
  const others = api.put('appletobjects', { appletId: 2, url: 'swimming' });
  const target = () => (ask(undefined, 'GET', 'places/details/jetty') as Json)['targetAppletObjectUrl'];
  ask('astrid', 'PUT', 'places/jetty', { TargetAppletObjectUrl: 'swimming' });
  api.drop('appletobjects', others);
  expect(target()).toBe('swimming');
  api.drop('appletobjects', page);
  expect(target()).toBeNull();
});

it('keeps places whole when their type goes, and refuses what no map can show', () => {
  ask('astrid', 'DELETE', 'placetypes/bath');
  expect(ask(undefined, 'GET', 'places/details/jetty')).toMatchObject({ name: 'Jetty', placeTypeId: null });
  const refused = [
    ask('astrid', 'PUT', 'places/jetty', { Latitude: null }),
    ask('astrid', 'POST', 'places', { MapId: 1, Name: 'Nowhere' }),
    ask('astrid', 'POST', 'maps', { AppletGuid: 'a', Name: 'Empty', MapType: 1 }),
    ask('astrid', 'POST', 'maps/town/polylines', [{ latLngs: [] }]),
  ];
  expect(refused).toEqual([400, 400, 400, 400]);
});
