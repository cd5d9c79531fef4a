/** What steps through pages, months, pictures or a text's history: there every press counts. */
const STEPS = 'pagination, ngb-datepicker, .calendar-steps, image-slides, .map-buttons, .pswp, rich-text-editor';

/**
 * The second press of a double click counts for nothing: it meets whatever the first one has left under the pointer, and
 * would copy twice, or take back what was just done.
 */
export function ignoreSecondPresses(): void {
  const onClick = (event: MouseEvent) => {
    const { target, detail } = event;
    if (detail < 2 || !(target instanceof Element) || target.closest(STEPS)) return;
    const isBesideDialog = target.localName === 'ngb-modal-window'; // a press there closes it
    if (!isBesideDialog && !target.closest('a, button')) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  document.addEventListener('click', onClick, { capture: true });
}
