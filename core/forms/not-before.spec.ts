import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { notBefore } from './not-before';

beforeEach(() => void vi.stubEnv('TZ', 'Europe/Stockholm'));
afterEach(() => void vi.unstubAllEnvs());

it.each([
  ['2027-04-30T08:00:00Z', '2027-04-30T08:00:00Z', true],
  ['2027-04-30T08:00:00Z', '2027-04-30T07:59:00Z', false],
  ['2027-04-30', '2027-04-29T22:00:00Z', true], // midnight, where the browser stands
  ['2027-04-30', '2027-04-28T22:00:00Z', false],
  ['2027-04-30', null, true],
  [null, '2027-04-30', true],
])('what begins %s and ends %s: %s', (start, end, isValid) => {
  const period = TestBed.runInInjectionContext(() =>
    form(signal<{ start: string | null; end: string | null }>({ start, end }), (path) =>
      notBefore(path.end, path.start),
    ),
  );
  expect(period().valid()).toBe(isValid);
});
