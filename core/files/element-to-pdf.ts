import { type CaptureResult, snapdom, type SnapdomPlugin } from '@zumer/snapdom';
import { PAGE, type PagePicture, type PdfLook, pdfOfPictures } from './pdf-document';

const PIXELS_PER_POINT = 1.5;
/** Drawn finer than on screen, so that it can be printed. */
const FINENESS = 2;
/** A page may end this early, or else within what stands there. */
const FULL_ENOUGH = 0.85;
interface Block {
  readonly top: number;
  readonly bottom: number;
}
/** What the library gets wrong about icons: their place in the middle of a block, and glyphs in the hints of fields. */
const icons: SnapdomPlugin = {
  name: 'icons',
  afterClone({ clone }) {
    for (const icon of clone?.querySelectorAll<HTMLElement>('[data-snapdom-has-icon]') ?? []) icon.style.display = '';
    for (const field of clone?.querySelectorAll<HTMLInputElement>('input[placeholder]') ?? []) {
      field.placeholder = field.placeholder.replace(/[\ue000-\uf8ff] ?/g, '');
    }
  },
};

/**
 * What an element looks like, on as many A4 pages as it needs. What is wider than a page is made smaller, and what has the
 * class "not-in-pdf" left out.
 */
export async function elementToPdf(element: HTMLElement, look: PdfLook = {}): Promise<Blob> {
  const { whole, blocks } = await capture(element);
  const { vbW: width, vbH: height } = whole.meta;
  const { margin = 0 } = look;
  const pixels = Math.max(PIXELS_PER_POINT, width / (PAGE.width - 2 * margin));
  const rows = Math.floor((PAGE.height - 2 * margin) * pixels);
  const low = blocks.filter(({ top, bottom }) => bottom - top < rows * (1 - FULL_ENOUGH));
  const pictures: PagePicture[] = [];
  // Each page by itself: browsers draw nothing as high as a long text.
  for (let top = 0; top < height;) {
    const gap = endAbove(low, top + rows);
    const end = Math.min(height, gap > top + rows * FULL_ENOUGH ? gap : top + rows);
    const canvas = await whole.toCanvas({ crop: { x: 0, y: top, width, height: end - top } });
    pictures.push({ canvas, width: width / pixels, height: (end - top) / pixels });
    top = end;
  }
  return pdfOfPictures(pictures, look);
}

/** Where a page ends so that no line of text stands half on either. */
function endAbove(blocks: readonly Block[], end: number): number {
  const cut = blocks.find(({ top, bottom }) => top < end && end < bottom);
  return cut ? endAbove(blocks, cut.top) : end;
}

/** The elements and lines of text, from the top of the whole. */
function blocksIn(element: HTMLElement): Block[] {
  const start = element.getBoundingClientRect().top;
  const text = document.createRange();
  text.selectNodeContents(element);
  return [text, ...element.querySelectorAll('*')]
    .flatMap((each) => [...each.getClientRects()])
    .map(({ top, bottom }) => ({ top: Math.round(top - start), bottom: Math.round(bottom - start) }));
}

/** With the tables that scroll on screen: they are whole "on-paper", and the element as wide as they are. */
async function capture(element: HTMLElement): Promise<{ whole: CaptureResult; blocks: Block[] }> {
  const style = element.getAttribute('style');
  element.classList.add('on-paper');
  element.style.minWidth = `${element.scrollWidth}px`;
  try {
    // Charts hear of their new width in one frame and are drawn in the next: before that it only stretches them.
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    const blocks = blocksIn(element);
    const whole = await snapdom(element, {
      scale: FINENESS,
      dpr: 1,
      backgroundColor: '#fff',
      exclude: '.not-in-pdf',
      excludeMode: 'remove',
      placeholders: false, // pages of others in frames can't be read: their place stays empty
      reconcile: true, // measures again where texts would break otherwise
      plugins: [icons],
    });
    return { whole, blocks };
  } finally {
    element.classList.remove('on-paper');
    if (style === null) element.removeAttribute('style');
    else element.setAttribute('style', style);
  }
}
