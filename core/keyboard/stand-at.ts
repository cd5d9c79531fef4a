/** Lets the keyboard, and screen readers with it, go on at a place where there is nothing to press. */
export function standAt(place: HTMLElement): void {
  place.tabIndex = -1;
  place.style.outline = 'none';
  place.focus({ preventScroll: true });
}
