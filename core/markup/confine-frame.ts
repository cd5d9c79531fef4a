const SANDBOX =
  'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-presentation allow-downloads';
const PLAYING = /^(autoplay|encrypted-media|fullscreen|picture-in-picture)(\s|$)/i;

let pdfContent: ((address: string) => string) | undefined;
/**
 * Browsers show a PDF in no sandbox at all. Should a page answer instead, a click in it could put a false sign-in in the
 * program's place: one that can't have that says here what such a frame holds.
 */
export function fillPdfFrames(content: typeof pdfContent): void {
  pdfContent = content;
}

/** Whatever is written on a frame, its page asks for no position, camera and microphone in this page's name. */
export function takeRights(frame: HTMLIFrameElement): void {
  const features = (frame.getAttribute('allow') ?? '').split(';').map((feature) => feature.trim());
  const playing = features.filter((feature) => PLAYING.test(feature));
  if (playing.length) frame.setAttribute('allow', playing.join('; '));
  else frame.removeAttribute('allow');
  const sandbox = frame.getAttribute('sandbox');
  if (sandbox) frame.setAttribute('sandbox', sandbox.replace(/\ballow-top-navigation\S*/gi, '').trim());
}

/** What a frame shows may play films and be used, but not lead the whole page away. To be called before it gets its address. */
export function confineFrame(frame: HTMLIFrameElement, address: string | null): void {
  takeRights(frame);
  if (frame.hasAttribute('sandbox')) return;
  if (!isPdf(address)) frame.setAttribute('sandbox', SANDBOX);
  else if (pdfContent) frame.srcdoc = pdfContent(address!);
}

function isPdf(address: string | null): boolean {
  return /^[^?#]*\.pdf([?#]|$)/i.test(address ?? '');
}
