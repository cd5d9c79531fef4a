import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { inParts } from './in-parts';
import type { ListViewMode } from './list-frame.component';

const numbers = (length: number) => Array.from({ length }, (_, index) => index);
const list = signal<readonly number[]>([]);
const viewMode = signal<ListViewMode>('cards');

@Component({ template: '@for (item of items(); track item) {<li>{{ item }}</li>}' })
class NumbersComponent {
  protected readonly items = inParts(list, viewMode);
}

beforeEach(() => viewMode.set('cards'));

it('draws what fills the window first and soon all, and takes nothing away when the list is read again', async () => {
  list.set(numbers(500));
  const fixture = TestBed.createComponent(NumbersComponent);
  const drawn = () => (fixture.nativeElement as HTMLElement).querySelectorAll('li').length;
  const next = (change: () => void) => {
    change();
    fixture.detectChanges();
    return drawn();
  };
  expect(next(() => undefined)).toBeLessThan(100);
  await expect.poll(drawn).toBe(500);

  expect(next(() => list.set(numbers(499)))).toBe(499);
  expect(next(() => list.set(numbers(300)))).toBeLessThan(100); // a search
  await expect.poll(drawn).toBe(300);
  expect(next(() => list.set([3]))).toBe(1);
  expect(next(() => list.set(numbers(500)))).toBeLessThan(100);
  await expect.poll(drawn).toBe(500);
  expect(next(() => viewMode.set('rows'))).toBeLessThan(100);
  await expect.poll(drawn).toBe(500);
});

it('draws no more than the first part behind a map', async () => {
  list.set(numbers(500));
  viewMode.set('map');
  const fixture = TestBed.createComponent(NumbersComponent);
  const drawn = () => (fixture.nativeElement as HTMLElement).querySelectorAll('li').length;
  await fixture.whenStable();
  await new Promise(requestAnimationFrame);
  await fixture.whenStable();
  expect(drawn()).toBeLessThan(100);
  viewMode.set('rows');
  await expect.poll(drawn).toBe(500);
});

it('draws the rest of a very long list as one scrolls down to it', async () => {
  list.set(numbers(1500));
  const fixture = TestBed.createComponent(NumbersComponent);
  const drawn = () => (fixture.nativeElement as HTMLElement).querySelectorAll('li').length;
  await expect.poll(drawn).toBe(1200);
  document.dispatchEvent(new Event('scroll'));
  await expect.poll(drawn).toBe(1220);
});
