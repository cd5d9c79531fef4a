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
document.elementFromPoint ??= () => null;
Range.prototype.getClientRects ??= () => [] as unknown as DOMRectList;
