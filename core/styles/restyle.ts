import { DestroyRef, inject } from '@angular/core';

/**
 * In a window of another size, or on a turned device, Safari may keep the styles of the last one: up to version 26 it
 * looks at media queries again only when a text has changed (WebKit's bug 310086). With Safari 27 this can go.
 */
export function restyleWhenResized(): void {
  const layOut = () => {
    const text = new Text('.');
    document.body.append(text);
    document.body.getBoundingClientRect();
    text.remove();
  };
  addEventListener('resize', layOut);
  inject(DestroyRef).onDestroy(() => removeEventListener('resize', layOut));
}
