import { computed, inject, type Signal } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import encodeQR from 'qr';
import { APP_CONFIG } from '../app-config';
import { ObjectWorkspace } from '../workspace/object-workspace';

export const QR_SIZE = 400;

/** The code that opens the applet in the app; inside an object's page, the one that opens that object. */
export function qrCode(): { readonly picture: Signal<string>; readonly fileName: Signal<string> } {
  const { appletUrl } = inject(APP_CONFIG);
  const { applet } = inject(AppletArea);
  const object = inject(ObjectWorkspace, { optional: true })?.object;
  const address = computed(() => appletUrl + applet().url + (object ? `/${object().url}` : ''));
  return {
    picture: computed(() => draw(address())),
    fileName: computed(() => `qr_${applet().url}.png`),
  };
}

/** The address of a picture that holds a text as a code: black squares on white, each a whole number of pixels wide. */
function draw(text: string): string {
  const squares = encodeQR(text, 'raw', { ecc: 'low', border: 4 }); // cameras need the empty edge
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = QR_SIZE;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, QR_SIZE, QR_SIZE);
  pen.fillStyle = 'black';
  const width = Math.floor(QR_SIZE / squares.length);
  const edge = Math.floor((QR_SIZE - width * squares.length) / 2);
  for (const [row, line] of squares.entries()) {
    for (const [column, isBlack] of line.entries()) {
      if (isBlack) pen.fillRect(edge + column * width, edge + row * width, width, width);
    }
  }
  return canvas.toDataURL('image/png');
}
