import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { Component } from '@angular/core';
import { showWidget } from '../testing/show-widget';
import { ownPosition } from './own-position';
import { PositionButtonComponent } from './position-button.component';

type Report = (position: { coords: { latitude: number; longitude: number } }) => void;
/** The device's watches that run. */
const watches = new Map<number, Report>();
const report = (latitude: number) => watches.forEach((tell) => tell({ coords: { latitude, longitude: 11 } }));

@Component({
  imports: [PositionButtonComponent],
  template: `<position-button [of]="own" /> {{ own.position()?.latitude }}`,
})
class MapComponent {
  protected readonly own = ownPosition();
}

beforeEach(() => {
  watches.clear();
  let last = 0;
  const watchPosition = (tell: Report) => (watches.set(++last, tell), last);
  const clearWatch = (id: number) => watches.delete(id);
  vi.spyOn(navigator, 'geolocation', 'get').mockReturnValue({ watchPosition, clearWatch } as unknown as Geolocation);
});

it('follows the device while it is wanted and the screen is open, with one watch at most', async () => {
  const { fixture, element } = await showWidget(MapComponent, {});
  expect(watches.size).toBe(0);
  await userEvent.click(screen.getByTitle(/Enable GPS/));
  report(58);
  await fixture.whenStable();
  expect(element.textContent).toContain('58');

  const late = [...watches.values()][0]!;
  await userEvent.click(screen.getByTitle(/Disable GPS/));
  late({ coords: { latitude: 59, longitude: 11 } }); // was on its way
  await fixture.whenStable();
  expect(element.textContent).not.toContain('5');

  await userEvent.click(screen.getByTitle(/Enable GPS/));
  expect(watches.size).toBe(1);
  fixture.destroy();
  expect(watches.size).toBe(0);
});
