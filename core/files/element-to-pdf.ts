import { type CaptureResult, snapdom, type SnapdomPlugin } from '@zumer/snapdom';
import { PAGE, type PagePicture, type PdfLook, pdfOfPictures } from './pdf-document';

const PIXELS_PER_POINT = 1.5;
/** Drawn finer than on screen, so that it can be printed. */
const FINENESS = 2;
/** The rows between two lines of text, at least. */
const GAP = 4 * FINENESS;
/** A page may end this early, or else within what stands there. */
const FULL_ENOUGH = 0.85;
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
  for (let top = 0; height - top >= 1;) {
    const crop = { x: 0, y: top, width, height: Math.min(rows, height - top) };
    const canvas = await whole.toCanvas({ crop });
    if (top + rows < height) endBetweenLines(canvas);
    const drawn = (canvas.height * width) / canvas.width;
    pictures.push({ canvas, width: width / pixels, height: drawn / pixels });
    top += drawn;
  }
  return pdfOfPictures(pictures, look);
}

/**
 * Ends the picture at its lowest gap: a line of text would stand half on either page. There some rows are of one colour, or
 * at least all alike, beside a frame for one.
 */
function endBetweenLines(canvas: HTMLCanvasElement): void {
  const { width, height } = canvas;
  const drawing = canvas.getContext('2d')!;
  const { data } = drawing.getImageData(0, 0, width, height);
  const dots = new Uint32Array(data.buffer);
  const isGap = (row: number, distance: number) => {
    const start = row * width;
    for (let dot = start; dot < start + width; dot++) if (dots[dot] !== dots[dot - distance]) return false;
    return true;
  };
  for (const distance of [1, width]) {
    for (let row = height - 1, found = 0; row > height * FULL_ENOUGH; row--) {
      found = isGap(row, distance) ? found + 1 : 0;
      if (found < GAP) continue;
      canvas.height = row;
      drawing.putImageData(new ImageData(data, width), 0, 0);
      return;
    }
  }
}

/** With the tables that scroll on screen: they are whole "on-paper", and the element as wide as they are. */
async function capture(element: HTMLElement): Promise<CaptureResult> {
  const style = element.getAttribute('style');
  element.classList.add('on-paper');
  element.style.minWidth = `${element.scrollWidth}px`;
  try {
    // Charts hear of their new width in one frame and are drawn in the next: before that it only stretches them.
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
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
