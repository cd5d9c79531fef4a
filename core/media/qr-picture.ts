import encodeQR from 'qr';

export const QR_SIZE = 400;

/** The address of a picture that holds a text as a code: black squares on white, each a whole number of pixels wide. */
export function qrPicture(text: string): string {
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
