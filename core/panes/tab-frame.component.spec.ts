import { Location } from '@angular/common';
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { TabFrameComponent } from './tab-frame.component';

@Component({
  imports: [TabFrameComponent],
  template: '<tab-frame isOneStep url="/page" [active]="tab()" [tabs]="tabs" />',
})
class PageComponent {
  readonly tab = input.required<string>();
  protected readonly tabs = [
    { path: 'content', name: 'Content', icon: 'fa-pencil' },
    { name: 'Permissions', icon: 'fa-lock', tabs: [{ path: 'users', name: 'Users', icon: 'fa-user' }] },
  ];
}

it('names the open tab, and opens sections in place', async () => {
  await openScreen('/page/content', [{ path: 'page/:tab', component: PageComponent }], {});
  expect(screen.getByRole('heading').textContent).toBe('Content');
  expect(screen.queryByText('Users')).toBeNull();
  await userEvent.click(screen.getByRole('button', { name: 'Permissions' }));
  await userEvent.click(await screen.findByRole('link', { name: 'Users' }));
  await expect.poll(() => TestBed.inject(Router).url).toBe('/page/users');
});

it('is one step for the browser, whatever tabs are opened', async () => {
  const routes = [
    { path: 'list', children: [] },
    { path: 'page/:tab', component: PageComponent },
  ];
  await openScreen('/list', routes, {});
  const router = TestBed.inject(Router);
  router.setUpLocationChangeListener();
  await router.navigateByUrl('/page/users');
  await userEvent.click(await screen.findByRole('link', { name: 'Content' }));
  await screen.findByRole('link', { name: 'Content', current: 'page' });
  TestBed.inject(Location).back();
  await expect.poll(() => router.url).toBe('/list');
});

it('shows the open tab also where a section holds it', async () => {
  await openScreen('/page/users', [{ path: 'page/:tab', component: PageComponent }], {});
  screen.getByRole('link', { name: 'Users', current: 'page' });
});
