import DOMPurify, { type Config } from 'dompurify';

/** What a rich text may hold: its own styles and classes, tables, pictures, and frames of web pages. */
const RULES: Config = {
  ADD_TAGS: ['iframe'],
  ADD_ATTR: ['allow', 'allowfullscreen', 'frameborder', 'target'],
  FORBID_TAGS: ['style', 'form'],
  FORBID_ATTR: ['srcdoc'],
  ALLOWED_URI_REGEXP: /^(?:(?:https?|ftp|mailto|tel):|data:image\/|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
};
const purifier = DOMPurify(window);

purifier.addHook('uponSanitizeElement', (node) => {
  if (node instanceof HTMLIFrameElement && !/^(https?:)?\/\//i.test(node.getAttribute('src') ?? '')) node.remove();
});
purifier.addHook('afterSanitizeAttributes', (node) => {
  // A page opened in a new window must not reach back into this one.
  if (node instanceof HTMLAnchorElement && node.target) node.rel = 'noopener';
  if (node instanceof HTMLIFrameElement) {
    node.setAttribute('sandbox', 'allow-scripts allow-same-origin allow-popups allow-forms allow-presentation');
  }
});

/** Stored or outside HTML without anything that runs. The one way for it into a page. */
export function safeHtml(html: string | null | undefined): string {
  return purifier.sanitize(html ?? '', RULES);
}
