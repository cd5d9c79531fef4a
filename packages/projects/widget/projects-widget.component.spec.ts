import { TestBed } from '@angular/core/testing';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AuthService } from '@velko/core/auth/auth.service';
import { showWidget } from '@velko/core/testing/show-widget';
import { ProjectPluginType } from '@velko/records/project';
import { ProjectsWidgetComponent } from './projects-widget.component';

const bath = {
  ...{ projectGuid: 'p1', name: 'Bath', icon: 'fa-cubes' },
  plugins: Object.entries(ProjectPluginType)
    .map(([name, type]) => ({ name: `Our ${name}`, icon: 'fa-map', plugin: { type } }))
    .reverse(),
  projectChildCategories: [{ projectChildCategoryGuid: 's1', name: 'Sauna', icon: 'fa-map' }],
};
const mapsOf = (name: string, mapType: number) => ({ mapGuid: name, name, mapType });

async function show(settings: object, answers = {}, more = {}) {
  const placed = (settings: object) => ({ settings: JSON.stringify(settings) });
  const shown = await showWidget(
    ProjectsWidgetComponent,
    { applet: { appletGuid: 'a1' }, widget: placed(settings), ...more },
    { 'GET projects/api/projects/user/a1': () => [bath], ...answers },
  );
  const set = async (key: string, value: unknown) => {
    shown.fixture.componentRef.setInput(key, value);
    await shown.fixture.whenStable();
  };
  return { ...shown, set, change: (settings: object) => set('widget', placed(settings)) };
}
const press = async (name: RegExp | string) => userEvent.click(await screen.findByRole('button', { name }));
const tiles = () => [...document.querySelectorAll('.project-part')].map((tile) => tile.textContent.trim());
const trail = () => {
  const shown = [...document.querySelectorAll<HTMLElement>('.bread-crumbs')].find((each) => !each.closest('[hidden]'));
  return shown!.textContent
    .replace(/user-projects-[-a-z]+\.component\.\w+\./g, '')
    .replace(/\s+/g, ' ')
    .trim();
};

it('offers sub categories, then the plug-ins that are switched on, as the canvas changes them', async () => {
  const { change } = await show({ header: 'Our works', showForms: false });
  expect(trail()).toBe('Our works');
  await press('Bath');
  const all = ['Sauna', 'Our Calendar', 'Our Files', 'Our Maps', 'Our Drawings', 'Our Members'];
  expect(tiles()).toEqual(all);
  await press('Our Members');
  expect(trail()).toBe('Bath / Members');
  await change({ showForms: false, showMembers: false });
  expect(trail()).toBe('Bath / Dashboard');
  expect(tiles()).toEqual(all.slice(0, -1));
});

it('keeps what is open in each pane to itself, through new copies of the records', async () => {
  const { requests, set } = await show(
    {},
    {
      'GET places/api/maps/a1': () => [mapsOf('Site', 1)],
      'GET places/api/maps/details/Site': () => mapsOf('Site', 1),
      'GET api/appletcalendars/a1': () => [],
    },
  );
  await press('Bath');
  expect(requests).toHaveLength(1);
  await press('Our Maps');
  await press('Site');
  expect(trail()).toBe('Bath / Maps / Site');
  await set('applet', { appletGuid: 'a1' });
  expect(trail()).toBe('Bath / Maps / Site');
  const read = requests.length;

  await press(/Menu/);
  await press('Our Calendar');
  expect(trail()).toBe('Bath / Calendar');
  await screen.findByText(/No calendars/);
  await press(/Back/);
  expect(trail()).toBe('Bath / Dashboard');
  await press('Our Maps');
  expect(trail()).toBe('Bath / Maps / Site');
  expect(requests.slice(read)).toEqual(['GET api/appletcalendars/a1?systemTags=p1']);
  await press(/Back/);
  expect(trail()).toBe('Bath / Maps');
});

it('asks for nobody’s own projects, and says so on the canvas', async () => {
  const { requests, change } = await show({ projectType: 'user' }, {}, { isEditMode: true });
  await screen.findByText(/Here visitors see their own projects/);
  expect(requests).toEqual([]);
  await change({ projectType: 'public' });
  await screen.findByRole('button', { name: 'Bath' });
  expect(requests).toEqual([
    'GET projects/api/projects/user/a1?projectTypes=public&includes=Plugins.Plugin,ProjectChildCategories',
  ]);
});

it('closes one’s own project at a sign-out', async () => {
  await show({ projectType: 'user', header: 'My groups' });
  TestBed.inject(AuthService).currentUser.set({} as never);
  await press('Bath');
  expect(trail()).toBe('Bath / Dashboard');
  TestBed.inject(AuthService).currentUser.set(null);
  await screen.findByText(/Sign in to see your projects/);
  expect(trail()).toBe('My groups');
});
