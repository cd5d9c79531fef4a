import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { Leaving } from '../routing/leaving';
import { openScreen } from '../testing/open-screen';
import { unsavedWork, UnsavedWorkService } from './unsaved-work.service';

const hasChanges = signal(false);
const isSaving = signal(false);
const isUploading = signal(false);

@Component({ selector: 'channel', template: 'Channel' })
class ChannelComponent {
  constructor() {
    unsavedWork({ hasChanges, isSaving, keptBelow: () => '/channel' });
    unsavedWork({ hasChanges: isUploading, isSaving: isUploading, isUpload: true });
  }
}
@Component({ selector: 'list', template: 'List' })
class ListComponent {}

const router = () => TestBed.inject(Router);
const isAsked = () => !!screen.queryByRole('dialog');

beforeEach(async () => {
  hasChanges.set(true);
  isSaving.set(false);
  const routes = [
    { path: 'channel/:tab', component: ChannelComponent },
    { path: 'list', component: ListComponent },
  ];
  await openScreen('/channel/items', routes, {});
});

it('lets tabs share their work, and asks once for impatient presses before it is lost', async () => {
  await router().navigateByUrl('/channel/properties');
  expect([router().url, isAsked()]).toEqual(['/channel/properties', false]);
  void router().navigateByUrl('/list');
  void router().navigateByUrl('/list');
  await userEvent.click(await screen.findByRole('button', { name: /Cancel/ }));
  await expect.poll(isAsked).toBe(false);
  expect(router().url).toBe('/channel/properties');
});

it('waits for a save that is under way, and asks only when it was refused', async () => {
  isSaving.set(true);
  const leaving = router().navigateByUrl('/list');
  await expect.poll(() => router().currentNavigation()).not.toBeNull();
  expect([router().url, isAsked()]).toEqual(['/channel/items', false]);
  hasChanges.set(false);
  isSaving.set(false);
  expect(await leaving).toBe(true);
  expect(router().url).toBe('/list');

  await router().navigateByUrl('/channel/items');
  hasChanges.set(true);
  isSaving.set(true);
  void router().navigateByUrl('/list');
  isSaving.set(false);
  await screen.findByRole('dialog');
});

it('waits for what would be lost alone: a save may itself go on only at the next address', async () => {
  isSaving.set(true);
  isUploading.set(true);
  const leaving = router().navigateByUrl('/channel/properties');
  await expect.poll(() => router().currentNavigation()).not.toBeNull();
  expect(router().url).toBe('/channel/items');
  isUploading.set(false);
  expect(await leaving).toBe(true);
});

it('counts what is on its way as lost with the page: nobody would hear how that ends', () => {
  const losesWork = () => TestBed.inject(Leaving).losesWork();
  hasChanges.set(false);
  expect(losesWork()).toBe(false);
  isSaving.set(true);
  expect(losesWork()).toBe(true);
});

it('forgets the work on what was deleted, and no other', async () => {
  const service = TestBed.inject(UnsavedWorkService);
  const begun = service.begun();
  service.add({ hasChanges: signal(true), isSaving });
  service.discard(begun);
  expect(service.begun()).toEqual(begun);
  void router().navigateByUrl('/list');
  await userEvent.click(await screen.findByRole('button', { name: /Cancel/ }));
  expect(router().url).toBe('/channel/items');
});
