import { TestBed } from '@angular/core/testing';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import { placesRoutes } from './places.routes';

const town = { mapId: 1, mapGuid: 'm1', appletGuid: 'a1', name: 'Town', mapType: 2, systemTags: 'p1', polylines: '[]' };
const bodies: object[] = [];
const keep = (answer?: object) => (body: string) => {
  bodies.push(JSON.parse(body) as object);
  return answer;
};

/** The maps of a project "p1". */
async function open(url: string, answers: object = {}): Promise<string[]> {
  bodies.length = 0;
  const area = {
    applet: () => ({ appletId: 7, appletGuid: 'a1' }),
    scope: () => 'p1',
    url: () => '/maps',
    hasPermission: () => true,
  };
  TestBed.configureTestingModule({ providers: [{ provide: AppletArea, useValue: area }] });
  return openScreen(url, [{ path: 'maps', children: placesRoutes('maps') }], {
    'GET places/api/maps/a1': () => [town],
    'GET places/api/maps/details/m1': () => town,
    'GET places/api/places/m1': () => [],
    'GET places/api/placetypes/m1': () => [],
    'POST places/api/maps': keep(town),
    'PUT places/api/maps/m1': keep(),
    ...answers,
  });
}
const save = async (name: string) => {
  const field = await screen.findByLabelText(/html.Name$/);
  await userEvent.clear(field);
  await userEvent.type(field, name);
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
};

it("keeps to the project's maps: in its list, with new ones and with changes", async () => {
  const requests = await open('/maps');
  await screen.findByText('Town');
  expect(requests).toEqual(['GET places/api/maps/a1?mapType=2&systemTags=p1']);
  await userEvent.click(screen.getByRole('button', { name: /New map/ }));
  await save('Woods');
  await waitFor(() => expect(bodies).toHaveLength(1));
  expect(bodies[0]).toMatchObject({ AppletGuid: 'a1', MapId: 0, Name: 'Woods', MapType: 2, SystemTags: 'p1' });
});

it('saves a name beside the lines that somebody has drawn meanwhile', async () => {
  const polylines = ['[]', '["drawn"]'];
  await open('/maps/m1/settings', {
    'GET places/api/maps/details/m1': () => ({ ...town, polylines: polylines.shift() }),
  });
  await save('City');
  await waitFor(() => expect(bodies).toHaveLength(1));
  expect(bodies[0]).toMatchObject({ Name: 'City', Polylines: '["drawn"]', SystemTags: 'p1', mapGuid: 'm1' });
});

it('tells whoever renames a map what becomes of its pages', async () => {
  await open('/maps/m1/settings');
  const name = await screen.findByLabelText(/html.Name$/);
  expect(screen.queryByText(/find it by its name/)).toBeNull();
  await userEvent.type(name, 's');
  expect(await screen.findByText(/find it by its name/)).toBeTruthy();
});

it('begins each screen with the map as it is stored by now', async () => {
  const names = ['Town', 'City'];
  await open('/maps/m1/places', {
    'GET places/api/maps/details/m1': () => ({ ...town, name: names.shift() }),
  });
  await userEvent.click(await screen.findByRole('button', { name: /Settings/ }));
  expect(await screen.findByDisplayValue('City')).toBeTruthy();
  expect(names).toEqual([]);
});

it("leaves a type's colour and marker as they came, in whatever way they are written", async () => {
  const type = { placeTypeId: 3, placeTypeGuid: 't3', mapId: 1, name: 'Bath', color: 'red', mapMarker: 'fa-old|e001' };
  await open('/maps/m1/settings/place-types/t3', {
    'GET places/api/placetypes/details/t3': () => type,
    'PUT places/api/placetypes/t3': keep(),
  });
  await save('Jetty');
  await waitFor(() => expect(bodies).toHaveLength(1));
  expect(bodies[0]).toMatchObject({ PlaceTypeId: 3, MapId: 1, Name: 'Jetty', Color: 'red', MapMarker: 'fa-old|e001' });
});

it("opens no other project's map", async () => {
  const requests = await open('/maps/m1/places', {
    'GET places/api/maps/details/m1': () => ({ ...town, systemTags: 'p2' }),
  });
  await screen.findByText(/There is no such map/);
  expect(requests).toHaveLength(1);
});

it("opens no other map's place", async () => {
  await open('/maps/m1/places/p9', {
    'GET places/api/places/details/p9': () => ({ placeId: 9, placeGuid: 'p9', mapId: 2, name: 'Far away' }),
  });
  await screen.findByText(/There is no such place/);
});

it('shows where a place leads also when that page is gone: it can be cleared', async () => {
  const jetty = { placeId: 5, placeGuid: 'p5', mapId: 1, name: 'Jetty', latitude: 58.3, longitude: 11.2 };
  await open('/maps/m1/places/p5', {
    'GET places/api/places/details/p5': () => ({ ...jetty, targetAppletObjectUrl: 'swimming' }),
    'GET api/appletobjects/a1': () => [],
    'PUT places/api/places/p5': keep(),
  });
  await screen.findByText('swimming');
  await userEvent.click(screen.getByTitle(/Clear/));
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
  await waitFor(() => expect(bodies).toHaveLength(1));
  expect(bodies[0]).toMatchObject({ TargetAppletObjectUrl: null });
});
