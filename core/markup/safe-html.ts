import DOMPurify, { type Config } from 'dompurify';
import { frameAddress } from './addresses';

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
const purifier = DOMPurify(window);

purifier.addHook('afterSanitizeAttributes', (node) => {
  if (node instanceof HTMLIFrameElement && !/^(https?:)?\/\//i.test(frameAddress(node.getAttribute('src')) ?? '')) {
    node.remove();
  }
  // <img name="cookie"> would stand in for document.cookie.
  if (node instanceof HTMLImageElement || node instanceof HTMLIFrameElement) node.removeAttribute('name');
  // A page opened in a window of its own must not reach back into this one. "_blank" alone sees to that by itself.
  const target = node.getAttribute('target');
  if (target && (target !== '_blank' || /\bopener\b/i.test(node.getAttribute('rel') ?? ''))) {
    node.setAttribute('rel', 'noopener');
  }
});

/** Stored or outside HTML without anything that runs. The one way for it into a page. */
export function safeHtml(html: string | null | undefined): string {
  return purifier.sanitize(html ?? '', RULES);
}
