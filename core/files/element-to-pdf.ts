import { type CaptureResult, snapdom, type SnapdomPlugin } from '@zumer/snapdom';
import { PAGE, type PagePicture, type PdfLook, pdfOfPictures } from './pdf-document';

const PIXELS_PER_POINT = 1.5;
/** Drawn finer than on screen, so that it can be printed. */
const FINENESS = 2;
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
  const whole = await capture(element);
  const { vbW: width, vbH: height } = whole.meta;
  const { margin = 0 } = look;
  const pixels = Math.max(PIXELS_PER_POINT, width / (PAGE.width - 2 * margin));
  const rows = Math.floor((PAGE.height - 2 * margin) * pixels);
  const pictures: PagePicture[] = [];
  // Each page by itself: browsers draw nothing as high as a long text.
  for (let top = 0; top < height; top += rows) {
    const crop = { x: 0, y: top, width, height: Math.min(rows, height - top) };
    const canvas = await whole.toCanvas({ crop });
    pictures.push({ canvas, width: width / pixels, height: crop.height / pixels });
  }
  return pdfOfPictures(pictures, look);
}

/** With the tables that scroll on screen: they are whole "on-paper", and the element as wide as they are. */
async function capture(element: HTMLElement): Promise<CaptureResult> {
  const style = element.getAttribute('style');
  element.classList.add('on-paper');
  element.style.minWidth = `${element.scrollWidth}px`;
  try {
    return await snapdom(element, {
      scale: FINENESS,
      dpr: 1,
      backgroundColor: '#fff',
      exclude: '.not-in-pdf',
      excludeMode: 'remove',
      placeholders: false, // pages of others in frames can't be read: their place stays empty
      reconcile: true, // measures again where texts would break otherwise
      plugins: [icons],
    });
  } finally {
    element.classList.remove('on-paper');
    if (style === null) element.removeAttribute('style');
    else element.setAttribute('style', style);
  }
}
