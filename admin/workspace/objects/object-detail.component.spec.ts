import { Component, inject, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { openWorkspace } from '../../testing/open-workspace';
import { ObjectWorkspace } from '../object-workspace';
import { objectPanes } from './object-panes';

/** A pane of a plug-in, with a field of the object that it stores. */
@Component({
  template: `
    <p>Pane "{{ property() }}" of {{ workspace.object().name }}</p>
    <button (click)="hasChanges.set(true)">Change</button>
    <button (click)="workspace.save({ class: 'wide' })">Widen</button>
  `,
})
class PaneComponent {
  protected readonly workspace = inject(ObjectWorkspace);
  readonly property = input<string>();
  protected readonly hasChanges = signal(false);
  constructor() {
    unsavedWork({ hasChanges: this.hasChanges, isSaving: signal(false) });
  }
}
const table = objectPanes as Record<string, unknown>;
const before = { ...table };
beforeAll(() => {
  for (const pane of ['content', 'seo', 'permissions', 'publishing']) table[pane] = async () => PaneComponent;
});
afterAll(() => {
  for (const pane of Object.keys(table)) delete table[pane];
  Object.assign(table, before);
});

const plugins = ['objects', 'publishing-qr', 'permissions', 'seo'].map((selector) => ({ selector }));
const address = () => TestBed.inject(Router).url.replace('/applets/a1/objects', '');
const entries = () => [...document.querySelectorAll('.tab-column li')].map((entry) => entry.textContent?.trim());
const field = (name: string) => screen.findByLabelText<HTMLInputElement>(`object-detail.component.html.${name}`);
const save = async () => userEvent.click(await screen.findByRole('button', { name: /Save/ }));

/** A backend that keeps the whole record of each save, and knows one address that is taken. */
function open(path: string, answers: Answers = {}) {
  let stored: Record<string, unknown> = {
    appletObjectId: 7,
    appletObjectGuid: 'o1',
    appletId: 1,
    name: 'Menu',
    sortOrder: 1,
  };
  const keep = (body: string, own = {}) => {
    const sent = JSON.parse(body) as Record<string, unknown>;
    if (sent['url'] === 'taken') throw new Error('The address is taken');
    return (stored = { ...sent, ...own });
  };
  return openWorkspace(`/applets/a1/objects${path}`, {
    plugins,
    answers: {
      'GET api/appletobjects/details/o1': () => stored,
      'PUT api/appletobjects/o1': (body) => keep(body),
      'POST api/appletobjects': (body) => keep(body, { appletObjectId: 7, appletObjectGuid: 'o1' }),
      ...answers,
    },
  });
}

it('opens on the content, and has a tab for each pane that the plug-ins bring', async () => {
  await open('/o1');
  await screen.findByText('Pane "content" of Menu');
  expect(address()).toBe('/o1');
  expect(entries()).toEqual([/Content$/, 'seo', /Permissions$/, /Publishing$/, /Properties$/].map(matching));
  await userEvent.click(screen.getByRole('button', { name: /Publishing/ }));
  await userEvent.click(await screen.findByRole('link', { name: 'publishing-qr' }));
  await screen.findByText('Pane "qr" of Menu');
});

it('asks before another tab or the end of the page loses changes, and only then', async () => {
  const leavesPage = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
  await open('/o1');
  await screen.findByText('Pane "content" of Menu');
  expect(leavesPage()).toBe(true);
  await userEvent.click(screen.getByRole('button', { name: 'Change' }));
  await expect.poll(leavesPage).toBe(false);

  for (const way of [/Content/, /Properties/, /^objects/]) {
    await userEvent.click(screen.getAllByRole('link', { name: way })[0]!);
    await userEvent.click(await screen.findByRole('button', { name: /Cancel/ }));
    expect(address()).toBe('/o1');
  }
  await userEvent.click(screen.getByRole('link', { name: /Properties/ }));
  await userEvent.click(await screen.findByRole('button', { name: /Continue/ }));
  await userEvent.type(await field('Name'), 's');
  expect(leavesPage()).toBe(false);
  void TestBed.inject(Router).navigateByUrl('/applets');
  await userEvent.click(await screen.findByRole('button', { name: /Continue/ }));
  await expect.poll(() => TestBed.inject(Router).url).toBe('/applets');
  expect(leavesPage()).toBe(true);
});

it('opens no other applet’s object', async () => {
  await open('/o2', {
    'GET api/appletobjects/details/o2': () => ({ appletObjectGuid: 'o2', appletId: 2, name: 'Map' }),
  });
  await screen.findByText(/There is no such object/);
});

it('shows another object at once, with nothing of the first', async () => {
  await open('/o1/properties', {
    'GET api/appletobjects/details/o2': () => ({ appletObjectGuid: 'o2', appletId: 1, name: 'Map' }),
  });
  await userEvent.type(await field('Name'), 's');
  void TestBed.inject(Router).navigateByUrl('/applets/a1/objects/o2/properties');
  await userEvent.click(await screen.findByRole('button', { name: /Continue/ }));
  await expect.poll(async () => (await field('Name')).value).toBe('Map');
  await TestBed.inject(Router).navigateByUrl('/applets/a1/objects/o3/properties');
  await screen.findByRole('button', { name: /Try again/ });
});

it('keeps a refused value in its form: no other pane stores it, and none undoes what another has stored', async () => {
  await open('/o1/properties');
  await userEvent.type(await field('Url'), 'taken');
  await save();
  await screen.findByText('The address is taken');
  expect((await field('Url')).value).toBe('taken');

  await userEvent.click(screen.getByRole('link', { name: /Content/ }));
  await userEvent.click(await screen.findByRole('button', { name: /Continue/ }));
  await userEvent.click(await screen.findByRole('button', { name: 'Widen' }));
  await userEvent.click(screen.getByRole('link', { name: /Properties/ }));
  expect((await field('Url')).value).toBe('');
  await userEvent.type(await field('Name'), 's');
  await save();
  await screen.findByText(/The object has been saved/);
  expect(TestBed.inject(Router).url).toContain('/o1/properties');
  expect(document.querySelector('.crumbs')?.textContent).toContain('Menus');
});

it('makes a new object once it has a name, behind the others, and opens its content', async () => {
  const bodies: string[] = [];
  await open('/create', {
    'GET api/appletobjects/a1': () => [{ sortOrder: 7 }, { sortOrder: null }],
    'POST api/appletobjects': (body) => {
      bodies.push(body);
      return { ...(JSON.parse(body) as object), appletObjectId: 7, appletObjectGuid: 'o1' };
    },
  });
  expect(entries()).toEqual([matching(/Properties$/)]);
  await userEvent.type(await field('Description'), 'What we cook');
  expect((await screen.findByRole<HTMLButtonElement>('button', { name: /Save/ })).disabled).toBe(true);
  await userEvent.click(screen.getByRole('button', { name: /A field needs attention/ }));
  await expect.poll(() => document.activeElement).toBe(await field('Name'));
  await userEvent.keyboard('Menu');
  await save();
  await screen.findByText(/The object has been created/);
  await screen.findByText('Pane "content" of Menu');
  expect(address()).toBe('/o1/content');
  expect(bodies.map((body) => JSON.parse(body) as unknown)).toEqual([
    expect.objectContaining({ appletObjectId: 0, appletId: 1, name: 'Menu', sortOrder: 8, url: 'auto', tags: '' }),
  ]);
});

const matching = (text: RegExp | string) => expect.stringMatching(text) as string;
