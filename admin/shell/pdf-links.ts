import { fillPdfFrames } from '@velko/core/markup/confine-frame';

/** Where members' texts frame a PDF, the admin shows a link to it. */
export function linkPdfs(): void {
  fillPdfFrames((address) => {
    const link = Object.assign(document.createElement('a'), { href: address, target: '_blank', textContent: address });
    const style = 'background: #fff; font-family: sans-serif; overflow-wrap: anywhere';
    return `<body style="${style}">${link.outerHTML}</body>`;
  });
}
