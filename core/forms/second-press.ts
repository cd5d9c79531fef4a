/** What steps through pages, months, pictures or a text's history: there every press counts. */
const STEPS = 'pagination, ngb-datepicker, .calendar-steps, image-slides, .map-buttons, .pswp, rich-text-editor';
/** How soon a key's second press follows that belongs to the first: in milliseconds. */
const AT_ONCE = 500;

/**
 * The second press of a double click, or of a key, counts for nothing: it meets whatever the first one has left there, and
 * would copy twice, or take back what was just done.
 */
export function ignoreSecondPresses(): void {
  let last: MouseEvent | undefined;
  const onClick = (event: MouseEvent) => {
    const [before, { target, detail }] = [last, event];
    last = event;
    if (!(target instanceof Element) || target.closest(STEPS)) return;
    // Enter in a text field presses its form's button too: that may send one line after the other.
    const isKey = detail === 0 && target === document.activeElement;
    const followsKey = before?.detail === 0 && before.target === target && event.timeStamp - before.timeStamp < AT_ONCE;
    if (isKey ? !followsKey || target.matches('[aria-expanded]') : detail < 2) return;
    const isBesideDialog = target.localName === 'ngb-modal-window'; // a press there closes it
    if (!isBesideDialog && !target.closest('a, button')) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  document.addEventListener('click', onClick, { capture: true });
}
