import DOMPurify, { type Config } from 'dompurify';
import { frameAddress } from './addresses';
import { confineFrame, takeRights } from './confine-frame';

/** What a rich text may hold: its own styles, classes and ids, tables, pictures, and frames of web pages. */
const RULES: Config = {
  ADD_TAGS: ['iframe'],
  ADD_ATTR: ['allow', 'allowfullscreen', 'frameborder', 'referrerpolicy', 'sandbox', 'scrolling', 'target'],
  // Rules for the whole page, and forms that would send what is typed to somebody else.
  FORBID_TAGS: ['style', 'form'],
  // A popover lies over the page, whatever box its text stands in.
  FORBID_ATTR: ['srcdoc', 'popover'],
  ALLOWED_URI_REGEXP: /^(?:(?:https?|ftp|mailto|tel):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
  // It would take harmless ids ("title", "links"); the names that can hide parts of the page are taken below.
  SANITIZE_DOM: false,
};
const STRANGERS_RULES: Config = { ...RULES, FORBID_TAGS: [...RULES.FORBID_TAGS!, 'iframe'] };

/** On the frames of a text that is edited. Nobody else writes it so: it is known again, and taken off. */
const HOLD = 'allow-scripts allow-same-origin allow-scripts';

const purifier = DOMPurify(window);
const shownPurifier = DOMPurify(window);
const editedPurifier = DOMPurify(window);
for (const each of [purifier, shownPurifier, editedPurifier]) each.addHook('afterSanitizeAttributes', takeDangers);
shownPurifier.addHook('afterSanitizeAttributes', (node) => {
  if (node instanceof HTMLIFrameElement) confineFrame(node, node.getAttribute('src'));
});
editedPurifier.addHook('afterSanitizeAttributes', (node) => {
  if (node instanceof HTMLIFrameElement && !node.hasAttribute('sandbox')) node.setAttribute('sandbox', HOLD);
});

function takeDangers(node: Element): void {
  if (node instanceof HTMLIFrameElement) {
    if (/^(https?:)?\/\//i.test(frameAddress(node.getAttribute('src')) ?? '')) takeRights(node);
    else node.remove();
  }
  // <img name="cookie"> would stand in for document.cookie.
  if (node instanceof HTMLImageElement || node instanceof HTMLIFrameElement) node.removeAttribute('name');
  // A page opened in a window of its own must not reach back into this one. "_blank" alone sees to that by itself.
  const target = node.getAttribute('target');
  if (target && (target !== '_blank' || /\bopener\b/i.test(node.getAttribute('rel') ?? ''))) {
    node.setAttribute('rel', 'noopener');
  }
}

/** HTML without anything that runs, as it is stored. */
export function safeHtml(html: string | null | undefined): string {
  return purifier.sanitize(html ?? '', RULES);
}
/** The same in an editor: a page that is framed there can't put a false sign-in in the admin's place. */
export function editedHtml(html: string): string {
  // The editor hands over what stands inside of a new table: only a template keeps rows without one.
  const template = document.createElement('template');
  template.innerHTML = html;
  return editedPurifier.sanitize(template.content, RULES);
}
/** What was edited, as it is stored. */
export function withoutHold(html: string): string {
  return html.replaceAll(` sandbox="${HOLD}"`, '');
}
/** A member's text, as a page shows it. */
export function shownHtml(html: string | null | undefined): string {
  return shownPurifier.sanitize(html ?? '', RULES);
}
/** The text of a visitor or a feed, as a page shows it: it brings no pages of others along. */
export function strangersHtml(html: string | null | undefined): string {
  return shownPurifier.sanitize(html ?? '', STRANGERS_RULES);
}
