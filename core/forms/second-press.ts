/** What steps through pages, months, pictures or a text's history, or scrolls under the finger: there every press counts. */
const STEPS =
  'pagination, ngb-datepicker, .calendar-steps, image-slides, menu-carousel, .map-buttons, .pswp, rich-text-editor';
/** How soon a key's second press follows that belongs to the first: in milliseconds. */
const AT_ONCE = 500;
/** Sooner than this nobody has read what has come under their key. */
const UNREAD = 300;
const PRESSING = ['Enter', ' '];

/**
 * The second press of a double click, or of a key, counts for nothing: it meets whatever the first one has left there, and
 * would copy twice, or take back what was just done.
 */
export function ignoreSecondPresses(): void {
  let last: MouseEvent | undefined;
  /** The key that presses now: screen readers and voices press without one. */
  let key: KeyboardEvent | undefined;
  const onClick = (event: MouseEvent) => {
    const isSecond = event.detail > 1 || isSecondOfKey(event, last, key);
    key = undefined;
    if (!isSecond) last = event;
    const { target } = event;
    if (!isSecond || !(target instanceof Element) || target.closest(STEPS)) return;
    const isBesideDialog = target.localName === 'ngb-modal-window'; // a press there closes it
    if (!isBesideDialog && !target.closest('a, button')) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  /** Whoever has gone on with any other key means what they press then. */
  const onKey = (event: KeyboardEvent) => {
    key = event;
    if (!PRESSING.includes(event.key)) last = undefined;
  };
  document.addEventListener('click', onClick, { capture: true });
  document.addEventListener('keydown', onKey, { capture: true });
}

/** Browsers count the presses of a pointer only. */
function isSecondOfKey({ target, detail, timeStamp }: MouseEvent, first?: MouseEvent, key?: KeyboardEvent): boolean {
  // Enter in a text field presses its form's button too: that may send one line after the other.
  const isKey = detail === 0 && target === document.activeElement;
  if (!isKey || (target as Element).matches('[aria-expanded]')) return false; // that only opens and closes
  if (key?.repeat) return true; // it is held down
  if (first?.detail !== 0) return false;
  const passed = timeStamp - first.timeStamp;
  if (first.target === target) return passed < AT_ONCE;
  // The first one's button may have given way to another, which has the keyboard now.
  return !!key && passed < UNREAD && !(first.target as Element).isConnected;
}
