import { registerLocaleData } from '@angular/common';
import localeSv from '@angular/common/locales/sv';
import { configure } from '@testing-library/dom';

registerLocaleData(localeSv);
configure({ asyncUtilTimeout: 20_000 }); // a busy machine takes more than the usual second

// What jsdom lacks and the screen kit asks for.
class Observer {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
}
globalThis.ResizeObserver ??= Observer as unknown as typeof ResizeObserver;
globalThis.IntersectionObserver ??= Observer as unknown as typeof IntersectionObserver;
globalThis.matchMedia ??= ((media: string) =>
  Object.assign(new EventTarget(), { media, matches: false })) as unknown as typeof matchMedia;
Element.prototype.scrollTo ??= () => undefined;
Element.prototype.scrollIntoView ??= () => undefined;
// On the device itself: libraries read it too, and would remember for all tests that they were shown half a device.
if (!('geolocation' in navigator)) {
  Object.defineProperty(Navigator.prototype, 'geolocation', { configurable: true, get: () => undefined });
}
document.elementFromPoint ??= () => null;
Range.prototype.getClientRects ??= () => [] as unknown as DOMRectList;

// All files of a run share one browser, in an order that nobody chooses.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  document.body.replaceChildren();
});

afterEach(({ task: { name, result } }) => {
  if (result?.retryCount) console.warn(`"${name}" needed a second try:`, result.errors?.[0]?.stack);
});
