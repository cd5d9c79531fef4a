import { safeHtml } from '../markup/safe-html';
import { isEmail } from './external-address';

/** What formatting says, not how a page looks: the text takes on the colours and letters of the one that it comes into. */
const MEANT: Record<string, RegExp> = {
  'font-weight': /^(bold|[6-9]00)$/,
  'font-style': /^italic$/,
  'text-decoration-line': /^(underline|line-through)$/,
  'text-align': /^(center|right|justify)$/,
};
const KEPT = ['href', 'src', 'alt', 'width', 'height', 'colspan', 'rowspan', 'start', 'type', 'style', 'dir'];

interface Pasted {
  readonly html: string;
  /** It held pictures that only the other program could show, or that would make the text itself heavy. */
  readonly hasLostPictures?: boolean;
}

/** A text from another page or program, as it is pasted. */
export function pastedHtml(source: string): Pasted {
  const { body } = new DOMParser().parseFromString(safeHtml(source), 'text/html');
  const lost = [...body.querySelectorAll('img')].filter(({ src }) => !/^https?:/i.test(src));
  lost.forEach((picture) => picture.remove());
  // Browsers end whole paragraphs with a line and the empty beginning of what follows.
  body.querySelectorAll('.Apple-interchange-newline, :is(ul, ol):empty').forEach((rest) => rest.remove());
  makeLists(body);
  for (const element of body.querySelectorAll<HTMLElement>('*')) {
    // Around a whole text some programs put a <b> that isn't bold.
    const isPlain = element.matches('b, strong') && /^(normal|[1-5]00)$/.test(element.style.fontWeight);
    const styles = Object.entries(MEANT)
      .map(([name, meant]) => [name, element.style.getPropertyValue(name), meant] as const)
      .filter(([, value, meant]) => meant.test(value));
    element.setAttribute('style', styles.map(([name, value]) => `${name}: ${value}`).join('; '));
    if (!styles.length) element.removeAttribute('style');
    for (const { name } of [...element.attributes]) if (!KEPT.includes(name)) element.removeAttribute(name);
    if (isPlain || element.matches('font, span:not([style], [dir])')) element.replaceWith(...element.childNodes);
  }
  return { html: body.innerHTML, hasLostPictures: !!lost.length };
}

/** Office programs copy an item of a list as a paragraph that begins with its mark. */
function makeLists(body: HTMLElement): void {
  let open: Element[] = []; // the lists that the item stands in, the outermost first
  for (const line of body.querySelectorAll('p')) {
    const mark = line.querySelector('[style*="mso-list:Ignore"]');
    const level = Number(/mso-list:\s*l\d+ level(\d)/.exec(line.getAttribute('style') ?? '')?.[1]);
    if (!mark || !level) continue;
    const sign = mark.textContent.trim();
    const [, number] = /^(\d+|[a-z]|[ivx]+)[.)]$/i.exec(sign) ?? [];
    if (!number && sign !== 'o' && /[\p{L}\d]/u.test(sign)) continue; // "1.2" or "§ 3": no list of a page counts so
    if (line.previousElementSibling !== open[0]) open = [];
    const kind = number ? 'ol' : 'ul';
    open = open.slice(0, open[level - 1]?.localName === kind ? level : level - 1);
    while (open.length < level) {
      const list = document.createElement(kind);
      if (line.dir) list.dir = line.dir;
      const outer = open.at(-1);
      if (outer) (outer.lastElementChild ?? outer).append(list);
      else line.before(list);
      open.push(list);
    }
    const list = open.at(-1)!;
    if (list instanceof HTMLOListElement && !list.querySelector(':scope > li')) numberFrom(list, number!);
    mark.remove();
    const item = document.createElement('li');
    item.append(...line.childNodes);
    list.append(item);
    line.remove();
  }
}

/** As letters few lists begin with these. */
const ROMAN = 'i ii iii iv v vi vii viii ix x xi xii xiii xiv xv xvi xvii xviii xix xx'.split(' ');
function numberFrom(list: HTMLOListElement, first: string): void {
  const sign = first.toLowerCase();
  const roman = ROMAN.indexOf(sign) + 1;
  const start = Number(first) || roman || sign.charCodeAt(0) - 'a'.charCodeAt(0) + 1;
  const type = roman ? 'i' : 'a';
  if (!/\d/.test(first)) list.type = first === sign ? type : type.toUpperCase();
  if (start > 1) list.start = start;
}

/** Where a typed address leads: "www.example.com" and "info@example.com" mean no page of this site. */
export function typedAddress(text: string): string {
  const address = text.trim();
  if (/^([a-z][a-z\d+.-]*:|[/#?.])/i.test(address)) return address;
  if (isEmail(address)) return `mailto:${address}`;
  return /^[^\s/]+\.[a-z]{2,}([/?#:]|$)/i.test(address) ? `http://${address}` : address;
}
