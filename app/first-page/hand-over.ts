import { element, styleSheet } from './element';

/** What the program must show as well. */
const PARTS = '.text:not(:empty), .cover-image img';
/** The app shows something else than an applet. */
const OTHER_PAGE = '.app-page, .error-page, sign-in-refused';
const LONGEST_MS = 5000;

/** Lets the program start unseen and unheard behind the page, and take its place in one step once it shows as much. */
export function handOver(host: HTMLElement, page: HTMLElement): void {
  const program = document.body;
  const count = host.querySelectorAll(PARTS).length;
  const withdraw = prepareRoom(host, page);
  const changes = new MutationObserver(() => {
    if (!program.querySelector('basic')) return;
    withdraw();
    setTimeout(leave, LONGEST_MS);
    const isWhole =
      program.classList.contains('applet-loaded') &&
      program.querySelectorAll(PARTS).length >= count &&
      !program.querySelector('.data-loader');
    if (isWhole || program.querySelector(OTHER_PAGE)) leave();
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
 * Makes a shadow tree with the same styles. Once the page has withdrawn into it, it looks as before, but none of its
 * ids, classes and words stands in the document twice.
 */
function prepareRoom(host: HTMLElement, page: HTMLElement): () => unknown {
  const room = host.attachShadow({ mode: 'closed' });
  const links = document.querySelectorAll<HTMLLinkElement>('head > link[href^=styles], #first-page > link');
  const copies = [...links].map(({ href }) => styleSheet(href));
  const slot = element('slot');
  room.append(...copies, slot);
  return () => copies.every(({ sheet }) => sheet) && slot.replaceWith(page);
}
