import { afterEveryRender, DestroyRef, DOCUMENT, inject } from '@angular/core';
import { standAt } from './stand-at';

/** An element that had the keyboard, or held it, and where it stood. */
interface Place {
  readonly element: Element;
  readonly parent: Element;
  readonly index: number;
}
/** What may take the keyboard: an Enter that was pressed twice must delete nothing, nor answer the next invitation. */
const PRESSABLE = 'a[href], button:enabled:not(.delete, [pressOnce])';

const RESTING = ':disabled, [inert], [inert] *, [hidden], [hidden] *';

const isUsable = (element: Element) => element.isConnected && !element.matches(RESTING);

const DIALOG = '[role=dialog]';

/** The way from an element up to the page, or to the dialog that it stands in. */
function placesOf(target: Element): Place[] {
  const places: Place[] = [];
  for (let element = target; element.parentElement && !element.matches(DIALOG); element = element.parentElement) {
    const parent = element.parentElement;
    places.push({ element, parent, index: [...parent.children].indexOf(element) });
  }
  return places;
}

/** Where the keyboard goes on once its element has gone: at what has taken its place, or at what is left around it. */
function successorOf(places: readonly Place[]): { place: Element; isPressable: boolean } | undefined {
  const { element, parent, index } = places.find((place) => isUsable(place.parent)) ?? places.at(-1)!;
  if (!isUsable(parent) || parent.matches('body')) return undefined; // menus give it back themselves
  if (isUsable(element)) return { place: element, isPressable: true }; // it had opened a dialog
  const successor = element.isConnected ? undefined : (parent.children[index] ?? parent.lastElementChild);
  // A new record's form gives way to the stored one's, whose first button does something else.
  const isForm = !!successor?.querySelector('form');
  const inside = isForm ? [] : [...(successor?.querySelectorAll(PRESSABLE) ?? [])];
  const next = successor?.matches(PRESSABLE) ? successor : inside.find((each) => each.checkVisibility?.() ?? true);
  return { place: next ?? (successor?.matches('button') ? parent : successor) ?? parent, isPressable: !!next };
}

/**
 * A pressed button may rest when it has done its work ("Save"), give way to another ("Install"), or go with its row
 * ("Delete"); a dialog's fields rest while they are saved. The browser then puts the keyboard back to the top of the
 * page; here it stays in its place. For the whole program, called once.
 */
export function keepFocus(): void {
  const document = inject(DOCUMENT);
  const stopped = new AbortController();
  inject(DestroyRef).onDestroy(() => stopped.abort());
  let places: Place[] = [];
  /** Took the keyboard from a button that rests; it goes back when the button can be pressed again. */
  let standIn: Element | undefined;
  /** Where the keyboard was before a dialog took it: what had opened the dialog may be gone by the time it closes. */
  const outside = new WeakMap<Element, Place[]>();

  const onFocusIn = ({ target }: Event) => {
    if (target === standIn) return;
    standIn = undefined;
    const dialog = (target as Element).closest(DIALOG);
    if (dialog && places.length && !places.some(({ parent }) => parent === dialog)) outside.set(dialog, places);
    places = [...placesOf(target as Element), ...((dialog && outside.get(dialog)) ?? [])];
  };
  /** Whoever clicks beside everything wants the keyboard nowhere. An element on its way out of the page says the same. */
  const onFocusOut = ({ target, relatedTarget }: FocusEvent) => {
    if (relatedTarget || !document.hasFocus()) return;
    queueMicrotask(() => {
      if (isUsable(target as Element) && document.activeElement === document.body) places = [];
    });
  };
  document.addEventListener('focusin', onFocusIn, { signal: stopped.signal });
  document.addEventListener('focusout', onFocusOut, { signal: stopped.signal });

  afterEveryRender(() => {
    const last = places[0]?.element as HTMLElement | undefined;
    const active = document.activeElement;
    if (!last) return;
    if (isUsable(last)) {
      // It has rested, or was drawn at another place of its list. Some can't take it: a form that is only there for its fields.
      if ([standIn, document.body].includes(active!)) last.focus({ preventScroll: true });
      return;
    }
    if (active !== document.body && active !== last) return;
    const successor = successorOf(places);
    if (!successor) return;
    const place = successor.place as HTMLElement;
    if (successor.isPressable) return place.focus({ preventScroll: true });
    standIn = place;
    standAt(place);
  });
}
