import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { Component, signal } from '@angular/core';
import { ENVIRONMENT } from '../environment/environment';
import { showWidget } from '../testing/show-widget';
import { testEnvironment } from '../testing/stand-in-api';
import type { MapMarker } from './map-marker';
import { MapViewComponent } from './map-view.component';
import { PositionMapComponent } from './position-map.component';

const places: MapMarker[] = [
  { id: 1, name: 'Choir', icon: 'fa-music', latitude: 58.3, longitude: 11.2 },
  { id: 2, name: '<img src=x onerror=alert(1)>', icon: 'fa-users "><b>', latitude: 58.4, longitude: 11.3 },
];

@Component({
  imports: [MapViewComponent],
  template: `<map-view [markers]="places()" [area]="places()" [(chosen)]="chosen">Place {{ chosen() }}</map-view>`,
})
class TownComponent {
  readonly places = signal(places);
  readonly chosen = signal<MapMarker['id'] | undefined>(undefined);
}

it('leaves out a place whose latitude is being typed anew', async () => {
  const { fixture } = await showWidget(TownComponent, {});
  const emptied = { ...places[0]!, latitude: null as unknown as number };
  (fixture.componentInstance as TownComponent).places.set([emptied, places[1]!]);
  await fixture.whenStable();
  await waitFor(() => expect(document.querySelectorAll('.map-marker:not([hidden])')).toHaveLength(1));
});

it('opens a card for the chosen place, and closes it with the place', async () => {
  const { fixture } = await showWidget(TownComponent, {});
  await userEvent.click(await screen.findByTitle('Choir'));
  expect(await screen.findByText(/Place 1/)).toBeTruthy();
  (fixture.componentInstance as TownComponent).places.set(places.slice(1));
  await fixture.whenStable();
  expect(screen.queryByText(/Place/)).toBeNull();
  expect(document.querySelectorAll('.map-marker:not([hidden])')).toHaveLength(1);
  expect(document.querySelector('.map-marker :is(img, b)')).toBeNull();
});

it('opens no card where there is nothing to tell: a place is being given its position', async () => {
  const position = { latitude: 58, longitude: 11 };
  const { fixture } = await showWidget(PositionMapComponent, { position, name: 'New bath' });
  await userEvent.click(await screen.findByTitle('New bath'));
  await fixture.whenStable();
  expect(document.querySelector('.map-card')).toBeNull();
});

it('leads the keyboard from a place to its card, and back', async () => {
  await showWidget(TownComponent, {});
  const marker = await screen.findByTitle('Choir');
  await userEvent.click(marker);
  const card = await screen.findByRole('region', { name: 'Choir' });
  await waitFor(() => expect(document.activeElement).toBe(card));
  await userEvent.keyboard('{Escape}');
  expect(document.activeElement).toBe(marker);
});

it('shows the one kind of map that there is, whichever was chosen', async () => {
  const { map } = testEnvironment;
  const environment = { ...testEnvironment, map: { ...map, tiles: { ...map.tiles, satellite: '' } } };
  const providers = [{ provide: ENVIRONMENT, useValue: environment }];
  await showWidget(MapViewComponent, { markers: places, kind: 'satellite' }, {}, { providers });
  await waitFor(() => expect(document.querySelector('img.leaflet-tile')?.getAttribute('src')).toContain('roadmap'));
  expect(screen.queryByRole('button', { name: /Satellite/ })).toBeNull();
});
