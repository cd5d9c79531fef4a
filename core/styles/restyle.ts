import { DestroyRef, inject } from '@angular/core';

/**
 * In a window of another size, or on a turned device, Safari may keep the styles of the last one: up to version 26 it
 * doesn't always look at media queries again (WebKit's bug 310086). A new sheet makes it. With Safari 27 this can go.
 */
export function restyleWhenResized(): void {
  const layOut = () => {
    document.adoptedStyleSheets.push(new CSSStyleSheet());
    document.body.getBoundingClientRect();
    document.adoptedStyleSheets.pop();
  };
  addEventListener('resize', layOut);
  inject(DestroyRef).onDestroy(() => removeEventListener('resize', layOut));
}
