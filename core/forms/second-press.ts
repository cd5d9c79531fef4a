/** What steps through pages, months, pictures or a text's history, or scrolls under the finger: there every press counts. */
const STEPS =
  'pagination, ngb-datepicker, .calendar-steps, image-slides, menu-carousel, .map-buttons, .pswp, rich-text-editor';
/** How soon a key's second press follows that belongs to the first: in milliseconds. */
const AT_ONCE = 500;

/**
 * The second press of a double click, or of a key, counts for nothing: it meets whatever the first one has left there, and
 * would copy twice, or take back what was just done.
 */
export function ignoreSecondPresses(): void {
  let last: MouseEvent | undefined;
  const onClick = (event: MouseEvent) => {
    const isSecond = event.detail > 1 || isSecondOfKey(event, last);
    last = event;
    const { target } = event;
    if (!isSecond || !(target instanceof Element) || target.closest(STEPS)) return;
    const isBesideDialog = target.localName === 'ngb-modal-window'; // a press there closes it
    if (!isBesideDialog && !target.closest('a, button')) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  /** Whoever has gone on with the Tab key means what they press then. */
  const onKey = ({ key }: KeyboardEvent) => {
    if (key === 'Tab') last = undefined;
  };
  document.addEventListener('click', onClick, { capture: true });
  document.addEventListener('keydown', onKey, { capture: true });
}

/** Browsers count the presses of a pointer only. */
function isSecondOfKey({ target, detail, timeStamp }: MouseEvent, first?: MouseEvent): boolean {
  // Enter in a text field presses its form's button too: that may send one line after the other.
  const isKey = detail === 0 && target === document.activeElement;
  if (!isKey || first?.detail !== 0 || timeStamp - first.timeStamp > AT_ONCE) return false;
  // The first one's button may have given way to another, which has the keyboard now.
  const isInPlace = first.target === target || !(first.target as Element).isConnected;
  return isInPlace && !(target as Element).matches('[aria-expanded]'); // that only opens and closes
}
