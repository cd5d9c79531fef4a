import { frameAddress, linkAddress } from '@velko/core/markup/addresses';
import { element } from './element';

const ELEMENTS =
  'a abbr b blockquote br caption cite code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6 hr i ' +
  'img ins li mark ol p pre q s small span strike strong sub sup table tbody td tfoot th thead tr u ul';
const ATTRIBUTES =
  'align alt bgcolor border cellpadding cellspacing class color colspan dir face height href id lang rowspan size src ' +
  'style title valign width';
const [elements, attributes] = [ELEMENTS.split(' '), ATTRIBUTES.split(' ')];

interface SafeElement extends HTMLElement {
  setHTML?(html: string, options: { sanitizer: { elements: string[]; attributes: string[] } }): void;
}

/**
 * A stored text without anything that runs, from a shorter list than `safeHtml` allows. With anything else in it the
 * text is left to the program: what it lacked would push its lines away later.
 */
export function richText(html: string): HTMLElement | undefined {
  const { body } = new DOMParser().parseFromString(html, 'text/html'); // loads nothing and runs nothing
  if (body.querySelector(`:not(${elements})`)) return undefined;
  const section: SafeElement = element('section', { className: 'text' });
  if (section.setHTML) section.setHTML(html, { sanitizer: { elements, attributes } });
  else copyPlain(body, section);
  return section;
}

/** For browsers without a sanitiser of their own: the same blocks with their words, pictures and links. */
function copyPlain(from: Node, to: Node): void {
  for (const node of from.childNodes) {
    if (node instanceof HTMLElement) {
      const copy = element(node.localName, { className: node.className });
      if (copy instanceof HTMLImageElement) copy.src = frameAddress(node.getAttribute('src')) ?? '';
      const address = linkAddress(node.getAttribute('href'));
      if (copy instanceof HTMLAnchorElement && address) copy.href = address;
      copyPlain(node, copy);
      to.appendChild(copy);
    } else if (node instanceof Text) to.appendChild(new Text(node.data));
  }
}
