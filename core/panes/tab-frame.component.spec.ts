import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { TabFrameComponent } from './tab-frame.component';

const hasChanges = signal(false);

@Component({
  imports: [TabFrameComponent],
  template: '<tab-frame url="/page" active="content" [tabs]="tabs" [hasChanges]="hasChanges()" />',
})
class PageComponent {
  protected readonly hasChanges = hasChanges;
  protected readonly tabs = [
    { path: 'content', name: 'Content', icon: 'fa-pencil' },
    { name: 'Permissions', icon: 'fa-lock', tabs: [{ path: 'users', name: 'Users', icon: 'fa-user' }] },
  ];
}

it('names the open tab, opens sections in place, and asks before changes are lost', async () => {
  const address = () => TestBed.inject(Router).url;
  hasChanges.set(true);
  await openScreen('/page/content', [{ path: 'page/:tab', component: PageComponent }], {});
  expect(screen.getByRole('heading').textContent).toBe('Content');
  expect(screen.queryByText('Users')).toBeNull();
  await userEvent.click(screen.getByRole('button', { name: 'Permissions' }));

  await userEvent.click(await screen.findByRole('button', { name: 'Users' }));
  await userEvent.click(await screen.findByRole('button', { name: /Cancel/ }));
  expect(address()).toBe('/page/content');
  await userEvent.click(screen.getByRole('button', { name: 'Users' }));
  await userEvent.click(await screen.findByRole('button', { name: /Continue/ }));
  await expect.poll(address).toBe('/page/users');

  hasChanges.set(false);
  await userEvent.click(await screen.findByRole('link', { name: 'Content' }));
  await expect.poll(address).toBe('/page/content');
});
