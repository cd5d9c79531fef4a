/** What the program must show as well. */
const PARTS = '.text:not(:empty), .cover-image img, .start-applet';
/** As much as a page of which nothing could be read yet. */
const WHOLE = '.template, start';
/** The app shows something else than what was drawn. */
const OTHER_PAGE = '.app-page:not(start > *), .error-page, sign-in-refused';
/** One whose contents are still on their way. */
const EMPTY_WIDGET = '.template-container > :empty';
const LONGEST_MS = 5000;

/** Lets the program start unseen and unheard behind the page, and take its place in one step once it shows as much. */
export function handOver(host: HTMLElement, page: HTMLElement): void {
  const program = document.body;
  const parts = page.querySelector(PARTS) ? PARTS : WHOLE;
  const count = page.querySelectorAll(parts).length;
  // Menus may come later, unless they give a cover the room that is left.
  const loaders = page.querySelector('.cover-image') ? 'loader' : '#applet loader';
  const columnOf = (root: HTMLElement) => root.querySelectorAll(parts)[count - 1]?.getBoundingClientRect().left;
  const changes = new MutationObserver(() => {
    if (program.querySelector(OTHER_PAGE)) return leave();
    if (!program.querySelector('basic')) return;
    if (page.parentNode === host) {
      withdraw(host, page);
      setTimeout(leave, LONGEST_MS);
    }
    const isWhole =
      program.matches('.applet-loaded, :has(start)') &&
      program.querySelectorAll(parts).length >= count &&
      (parts === WHOLE || !program.querySelector(loaders)) &&
      // Where a page has columns, the widget will push what is read already back into its own.
      (columnOf(program) === columnOf(page) || !program.querySelector(EMPTY_WIDGET));
    if (isWhole) leave();
  });
  function leave(): void {
    changes.disconnect();
    host.remove();
    program.inert = false;
    // What came in unseen stands where it belongs.
    for (const part of program.querySelectorAll('.animated')) part.getAnimations().forEach((each) => each.finish());
  }
  program.inert = true;
  changes.observe(program, { attributes: true, attributeFilter: ['class'], childList: true, subtree: true });
  addEventListener('hashchange', leave, { once: true });
}

/**
 * Moves the page into a shadow tree with the same styles: it looks as before, but from now on none of its ids, classes
 * and words stands in the document twice. A rule's text lacks a shorthand with a variable of which a later line changes
 * one side: the styles write such sides together.
 */
function withdraw(host: HTMLElement, page: HTMLElement): void {
  const room = host.attachShadow({ mode: 'closed' });
  const sheets = [...document.styleSheets].filter(({ href }) => href?.startsWith(location.origin));
  room.adoptedStyleSheets = sheets.map((sheet) => {
    const copy = new CSSStyleSheet();
    copy.replaceSync([...sheet.cssRules].map(({ cssText }) => cssText).join('\n'));
    return copy;
  });
  room.append(page);
}
