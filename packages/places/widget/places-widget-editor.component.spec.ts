import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showEditor } from '@velko/core/testing/show-editor';
import { PlacesWidgetEditorComponent } from './places-widget-editor.component';

const show = (settings: object, answer: () => unknown = () => [{ name: 'Town' }, { name: 'Moorings' }]) =>
  showEditor(PlacesWidgetEditorComponent, settings as never, { 'GET places/api/maps/a1': answer });
const boxes = () =>
  screen.getAllByRole('checkbox').map((box) => box.parentElement!.textContent.split('.').at(-1)!.trim());

it('offers maps to a widget without a mode, and more once one is chosen', async () => {
  const { changes, requests } = await show({});
  expect(requests).toEqual(['GET places/api/maps/a1?mapType=2']);
  expect(screen.queryByRole('checkbox')).toBeNull();
  await userEvent.selectOptions(await screen.findByLabelText(/Map$/), 'Town');
  expect(changes.at(-1)).toEqual({ mapName: 'Town' });
  expect(boxes()).toEqual(['Use GPS', 'Street view', 'Fullscreen', 'Allow create place', 'Allow edit place']);
  await userEvent.type(screen.getByLabelText(/Search text/), 'a');
  await userEvent.clear(screen.getByLabelText(/Search text/));
  expect(changes.at(-1)).toEqual({ mapName: 'Town', searchText: null });
});

it('asks of a drawing only what a drawing has', async () => {
  const { requests } = await show({ widgetMode: 'drawings', mapName: 'Moorings' });
  expect(requests).toEqual(['GET places/api/maps/a1?mapType=1']);
  expect(boxes()).toEqual(['Fullscreen', 'Allow create place', 'Allow edit place']);
  expect(screen.getAllByRole('combobox')).toHaveLength(1);
});

it('says where the first drawing is made, but not after a failure', async () => {
  const drawings = { widgetMode: 'drawings' };
  const { fixture } = await show(drawings, () => []);
  expect(screen.getByText(/There are no drawings yet/)).toBeTruthy();
  fixture.destroy();
  TestBed.resetTestingModule();
  await show(drawings, () => {
    throw new HttpErrorResponse({ status: 500 });
  });
  expect(screen.queryByText(/There are no/)).toBeNull();
});

it('tells when the chosen map is gone, or goes by another name', async () => {
  await show({ mapName: 'City' });
  expect(await screen.findByText(/Nothing has this name/)).toBeTruthy();
  await userEvent.selectOptions(screen.getByLabelText(/Map$/), 'Town');
  expect(screen.queryByText(/Nothing has this name/)).toBeNull();
});
