import { type CaptureResult, snapdom, type SnapdomPlugin } from '@zumer/snapdom';
import { PAGE, type PagePicture, type PdfLook, pdfOfPictures } from './pdf-document';

const PIXELS_PER_POINT = 1.5;
/** Drawn finer than on screen, so that it can be printed. */
const FINENESS = 2;
interface Block {
  readonly top: number;
  readonly bottom: number;
  /** Its style asks for it: "break-inside: avoid-page". */
  readonly isWhole: boolean;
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
  const { picture, blocks } = await capture(element);
  const { vbW: width, vbH: height } = picture.meta;
  const { margin = 0 } = look;
  const pixels = Math.max(PIXELS_PER_POINT, width / (PAGE.width - 2 * margin));
  const rows = Math.floor((PAGE.height - 2 * margin) * pixels);
  const lowerThan = (part: number) => blocks.filter(({ top, bottom }) => bottom - top < rows * part);
  // What no page cuts, and how much of one may stay empty for that. Where blocks stand in columns it may be too much: then
  // at least the lines of text are whole.
  const kinds = [
    { uncut: lowerThan(1).filter(({ isWhole }) => isWhole), spared: 0.8 },
    { uncut: lowerThan(0.15), spared: 0.15 },
    { uncut: lowerThan(0.05), spared: 0.15 },
  ];
  const pictures: PagePicture[] = [];
  // Each page by itself: browsers draw nothing as high as a long text.
  for (let top = 0; top < height;) {
    const lowest = kinds.reduce((end, { uncut, spared }) => endAbove(uncut, end, rows * spared, blocks), top + rows);
    const end = Math.min(height, lowest);
    const canvas = await picture.toCanvas({ crop: { x: 0, y: top, width, height: end - top } });
    pictures.push({ canvas, width: width / pixels, height: (end - top) / pixels });
    top = end;
  }
  return pdfOfPictures(pictures, look);
}

/**
 * Where a page ends so that none of the uncut stands half on either, unless that would spare too much: in the middle of
 * the room below the block before, since in columns the library draws some lines a little higher.
 */
function endAbove(uncut: readonly Block[], end: number, spared: number, blocks: readonly Block[]): number {
  let gap = end;
  const findCut = () => uncut.find(({ top, bottom }) => top < gap && gap < bottom);
  for (let cut = findCut(); cut; cut = findCut()) gap = cut.top;
  if (gap === end || gap < end - spared) return end;
  const above = blocks.reduce((lowest, { bottom }) => (bottom > gap ? lowest : Math.max(lowest, bottom)), 0);
  return Math.round((above + gap) / 2);
}

/** The elements and lines of text, from the top of the whole. */
function blocksIn(element: HTMLElement): Block[] {
  const start = element.getBoundingClientRect().top;
  const text = document.createRange();
  text.selectNodeContents(element);
  return [text, ...element.querySelectorAll('*')].flatMap((each) => {
    const isWhole = each instanceof Element && getComputedStyle(each).breakInside === 'avoid-page';
    return [...each.getClientRects()].map(({ top, bottom }) => ({
      top: Math.round(top - start),
      bottom: Math.round(bottom - start),
      isWhole,
    }));
  });
}

/** With the tables that scroll on screen: they are whole "on-paper", and the element as wide as they are. */
async function capture(element: HTMLElement): Promise<{ picture: CaptureResult; blocks: Block[] }> {
  const style = element.getAttribute('style');
  element.classList.add('on-paper');
  element.style.minWidth = `${element.scrollWidth}px`;
  element.style.flex = 'none'; // a page reaches down to the end of the window
  try {
    // Charts hear of their new width in one frame and are drawn in the next: before that it only stretches them.
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    const blocks = blocksIn(element);
    const picture = await snapdom(element, {
      scale: FINENESS,
      dpr: 1,
      backgroundColor: '#fff',
      exclude: '.not-in-pdf',
      excludeMode: 'remove',
      placeholders: false, // pages of others in frames can't be read: their place stays empty
      reconcile: true, // measures again where texts would break otherwise
      plugins: [icons],
    });
    return { picture, blocks };
  } finally {
    element.classList.remove('on-paper');
    if (style === null) element.removeAttribute('style');
    else element.setAttribute('style', style);
  }
}
