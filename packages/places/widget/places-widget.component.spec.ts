import { TestBed } from '@angular/core/testing';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showWidget } from '@velko/core/testing/show-widget';
import { PlacesWidgetComponent } from './places-widget.component';

const harbour = { mapId: 1, mapGuid: 'm1', name: 'Harbour', mapType: 2, polylines: null };
const place = (placeId: number, name: string, more = {}) => ({
  ...{ placeId, placeGuid: `p${placeId}`, mapId: 1, name, latitude: 58, longitude: 11 },
  ...more,
});
const show = (inputs: object, answers: object = {}) =>
  showWidget(
    PlacesWidgetComponent,
    { applet: { appletGuid: 'a1', url: 'town' }, mapName: 'Harbour', viewMode: 'rows', ...inputs },
    {
      'GET places/api/maps/details': () => harbour,
      'GET places/api/places/m1': () => [
        place(1, 'Slipway'),
        place(2, 'bath', { targetAppletObjectUrl: 'bathing' }),
        place(3, 'Anchorage'),
      ],
      'GET places/api/placetypes/m1': () => [],
      ...answers,
    },
  );
const names = () => screen.getAllByRole('listitem').map((item) => item.querySelector('.name-label')!.textContent);

it('lists the places by name, also when their types cannot be read', async () => {
  await show({}, { 'GET places/api/placetypes/m1': undefined });
  await screen.findByText('Slipway');
  expect(names()).toEqual(['Anchorage', 'bath', 'Slipway']);
});

it('tells in plain words what a place is', async () => {
  const description = '<p>Sand &amp; <b>shallow</b></p><p>Warm</p>';
  await show({}, { 'GET places/api/places/m1': () => [place(1, 'Bath', { description })] });
  const item = await screen.findByRole('listitem');
  expect(item.querySelector('.description-label')!.textContent.trim()).toBe('Sand & shallow\nWarm');
});

it('opens the page of a place, and its editor by a button of its own where places may be changed', async () => {
  const { fixture } = await show({});
  expect((await screen.findByRole('link', { name: 'bath' })).getAttribute('href')).toBe(
    'http://localhost/town/bathing',
  );
  expect(screen.queryByRole('button', { name: 'Slipway' })).toBeNull();
  fixture.componentRef.setInput('allowEditPlace', true);
  await fixture.whenStable();
  expect(screen.getByRole('link', { name: 'bath' })).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Slipway' })).toBeTruthy();
  expect(screen.getAllByRole('button', { name: /Edit/ })).toHaveLength(3);
});

it('keeps a place that is being changed when a search finds none, and tells that from a map without places', async () => {
  await show({ allowEditPlace: true });
  await userEvent.click(await screen.findByRole('button', { name: 'Slipway' }));
  await userEvent.type(await screen.findByLabelText(/Name/), ' and crane');
  await userEvent.type(screen.getByRole('searchbox'), 'x');
  await waitFor(() => expect(names()).toEqual(['Slipway']));
  expect(screen.queryByText(/Nothing fits/)).toBeNull();
  await userEvent.click(screen.getByRole('button', { name: /Cancel/ }));
  expect(await screen.findByText(/Nothing fits/)).toBeTruthy();
  TestBed.resetTestingModule();
  await show({}, { 'GET places/api/places/m1': () => [] });
  expect(await screen.findByText(/No places found/)).toBeTruthy();
});

it('offers no tools where nothing has the name of its map, and the maps where one may choose', async () => {
  const answers = { 'GET places/api/maps/details': () => null, 'GET places/api/maps/a1': () => [harbour] };
  const { fixture, requests } = await show({ mapName: 'Gone' }, answers);
  expect(screen.queryByRole('searchbox')).toBeNull();
  expect(screen.queryByRole('button')).toBeNull();
  fixture.componentRef.setInput('showAllMaps', true);
  fixture.componentRef.setInput('systemTags', 'project');
  const chosen = vi.fn();
  (fixture.componentInstance as PlacesWidgetComponent).map.subscribe(chosen);
  await userEvent.click(await screen.findByRole('button', { name: 'Harbour' }));
  expect(chosen).toHaveBeenCalledWith(harbour);
  expect(requests.some((each) => each.includes('maps/a1?mapType=2&systemTags=project'))).toBe(true);
});

/** A device that tells whoever follows it where it is, and never answers a single question. */
function followDevice(): void {
  const watchPosition = (tell: (report: object) => void) => tell({ coords: { latitude: 58, longitude: 11 } });
  const geolocation = { watchPosition, clearWatch: () => undefined, getCurrentPosition: () => undefined };
  vi.spyOn(navigator, 'geolocation', 'get').mockReturnValue(geolocation as unknown as Geolocation);
}

it('brings a new place to a visitor who is followed, without asking the device again', async () => {
  followDevice();
  await show({ enableTrackUserPosition: true, allowCreatePlace: true });
  await userEvent.click(await screen.findByTitle(/Enable GPS/));
  await userEvent.click(screen.getByTitle(/New place/));
  await userEvent.click(await screen.findByRole('button', { name: /Where I am/ }));
  await waitFor(() => expect(screen.getByLabelText<HTMLInputElement>(/Latitude/).value).toBe('58'));
});

it('lists a place that lies nowhere last, without a distance', async () => {
  followDevice();
  const places = [place(1, 'Anchorage', { latitude: null, longitude: null }), place(2, 'Slipway')];
  await show({ enableTrackUserPosition: true }, { 'GET places/api/places/m1': () => places });
  await userEvent.click(await screen.findByTitle(/Enable GPS/));
  await waitFor(() => expect(names()).toEqual(['Slipway', 'Anchorage']));
  expect(screen.getAllByText(/Distance/)).toHaveLength(1);
});
