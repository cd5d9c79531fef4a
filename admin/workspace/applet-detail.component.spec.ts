import { Component, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterLink, RouterOutlet, type Routes } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { openWorkspace } from '../testing/open-workspace';
import { features } from './features';

/** A plug-in package's screens: a shell with a list, and a record two levels deeper. */
@Component({
  imports: [RouterLink, RouterOutlet],
  template: '<h1>Registers of {{ area.applet().name }}</h1><a routerLink="r7/contacts/c9">Maj</a><router-outlet />',
})
class ShellComponent {
  protected readonly area = inject(AppletArea);
}
@Component({
  template: `{{ appletGuid() }} {{ registerGuid() }} {{ contactGuid() }}, edit: {{ area.hasPermission('edit') }}`,
})
class ContactComponent {
  protected readonly area = inject(AppletArea);
  readonly appletGuid = input<string>();
  readonly registerGuid = input<string>();
  readonly contactGuid = input<string>();
  constructor() {
    breadCrumbs(() => [{ name: 'Register', url: this.area.url() }, { name: this.contactGuid()! }]);
  }
}
const contactsRoutes: Routes = [
  {
    path: '',
    component: ShellComponent,
    children: [{ path: ':registerGuid/contacts/:contactGuid', component: ContactComponent }],
  },
];
const table = features as Record<string, unknown>;
beforeAll(() => void (table['contacts'] = () => Promise.resolve(contactsRoutes)));
afterAll(() => void delete table['contacts']);

const address = () => TestBed.inject(Router).url;
const crumbs = () => [...document.querySelectorAll('.crumbs > *')].map(({ textContent }) => textContent?.trim());
const read = { read: true };

it("shows a package's screens at any depth inside the page, with the applet, the member's rights and the trail", async () => {
  const plugins = [{ selector: 'contacts', name: 'Contacts', rights: { read: true, edit: false } }];
  const requests = await openWorkspace('/applets/a1/contacts', { role: 3, plugins });
  const reads = () => requests.filter((request) => request.startsWith('GET api/applets/details')).length;
  await userEvent.click(await screen.findByRole('link', { name: 'Maj' }));
  await screen.findByText('a1 r7 c9, edit: false');
  await screen.findByRole('heading', { name: 'Registers of Harbour' });
  expect(crumbs()).toEqual(['Contacts', 'Register', 'c9']);
  await expect.poll(reads).toBe(2); // another depth shows what is stored by now; another value keeps what is there
  await TestBed.inject(Router).navigateByUrl('/applets/a1/contacts/r7/contacts/c1');
  expect(reads()).toBe(2);
  await expect.poll(crumbs).toEqual(['Contacts', 'Register', 'c1']);
  await TestBed.inject(Router).navigateByUrl('/applets/a1/contacts');
  await expect.poll(crumbs).toEqual(['Contacts']);
});

it.each([
  {
    case: 'the first plug-in',
    role: 1,
    plugins: [{ selector: 'analytics' }, { selector: 'contacts' }],
    at: '/analytics/most-popular',
  },
  { case: 'no plug-in', role: 1, plugins: [], at: '/settings/plugins' },
  { case: 'a plug-in that has no screens here', role: 1, plugins: [{ selector: 'unknown' }], at: '/settings/plugins' },
  {
    case: 'no right to read the first',
    role: 3,
    plugins: [{ selector: 'analytics' }, { selector: 'contacts', rights: read }],
    at: '/contacts',
  },
  {
    case: 'an address without the right to read it',
    role: 3,
    from: '/analytics/followers',
    plugins: [{ selector: 'analytics' }, { selector: 'contacts', rights: read }],
    at: '/contacts',
  },
  {
    case: 'an address of nothing',
    role: 1,
    from: '/nothing/at/all',
    plugins: [{ selector: 'contacts' }],
    at: '/contacts',
  },
])('opens on what is open to the member: $case', async ({ role, plugins, from = '', at }) => {
  await openWorkspace(`/applets/a1${from}`, { role, plugins });
  expect(address()).toBe(`/applets/a1${at}`);
});

it.each([
  { case: 'the settings, without a right on the applet', url: '/applets/a1/settings/general', role: 3 },
  {
    case: 'an applet that is not there',
    url: '/applets/a1/contacts',
    answers: { 'GET api/applets/details/a1': () => null },
  },
])('goes to the list instead of $case', async ({ url, ...options }) => {
  await openWorkspace(url, { plugins: [{ selector: 'contacts', rights: read }], ...options });
  expect(address()).toBe('/applets');
});

it('tells that an applet could not be read, and offers nothing of it', async () => {
  await openWorkspace('/applets/other/contacts');
  await screen.findByText(/could not be fetched/);
  expect(screen.getByRole('alert').textContent).toContain('404');
  expect(screen.queryAllByRole('button', { name: /Actions/ })).toEqual([]);
});
