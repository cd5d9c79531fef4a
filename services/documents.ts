/** An answer that is no record: a document, a feed. */
export class DocumentAnswer {
  readonly type: string;
  /** A text may hold "{origin}", the address of these services. A file that counts its bytes is written when that is known. */
  readonly content: string | ((origin: string) => Buffer);
  constructor(type: string, content: DocumentAnswer['content']) {
    this.type = type;
    this.content = content;
  }
}

export interface Line {
  readonly text: string;
  readonly isHeading?: boolean;
}
const A4 = { width: 595, height: 842, margin: 56 };
const LINE = 16;
const LETTERS = 88;
/** What its encoding has from 128 on. Phones write such quotes by themselves. */
const SIGNS = '€ ‚ƒ„…†‡ˆ‰Š‹Œ Ž  ‘’“”•–—˜™š›œ žŸ';

/** A PDF of plain lines, in a typeface that every reader has. Letters outside Western Europe become "?". */
export function pdfOf(lines: readonly Line[]): Buffer {
  const wrapped = lines.flatMap(({ text, isHeading }) => wrap(text).map((part) => ({ text: part, isHeading })));
  const perPage = Math.floor((A4.height - 2 * A4.margin) / LINE);
  const pages = Array.from({ length: Math.ceil(wrapped.length / perPage) || 1 }, (_, page) =>
    wrapped.slice(page * perPage, (page + 1) * perPage),
  );
  const font = (name: string) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, page) => `${5 + 2 * page} 0 R`).join(' ')}] >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    ...pages.flatMap((page, index) => {
      const texts = page.map((line) => `/F${line.isHeading ? 2 : 1} 11 Tf (${escaped(line.text)}) Tj T*`).join('\n');
      const content = `BT ${LINE} TL ${A4.margin} ${A4.height - A4.margin} Td\n${texts}\nET`;
      const resources = '/Resources << /Font << /F1 3 0 R /F2 4 0 R >> >>';
      const box = `/MediaBox [0 0 ${A4.width} ${A4.height}]`;
      return [
        `<< /Type /Page /Parent 2 0 R ${box} ${resources} /Contents ${6 + 2 * index} 0 R >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];
  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const start = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}`;
  file += `trailer << /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF`;
  return Buffer.from(file, 'latin1');
}
function wrap(text: string): string[] {
  return text
    .split('\n')
    .flatMap((line) => line.match(new RegExp(`.{1,${LETTERS}}(?:\\s|$)|\\S{${LETTERS}}`, 'g')) ?? ['']);
}
function escaped(text: string): string {
  const encode = (letter: string) => (SIGNS.includes(letter) ? String.fromCharCode(128 + SIGNS.indexOf(letter)) : '?');
  return text.replace(/[^\x20-\xff]/gu, encode).replace(/[\\()]/g, '\\$&');
}

const XML: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
/** Without what no reader takes: a line break from a slide, say. */
export const xml = (text: unknown): string =>
  String(text ?? '')
    .replace(/[^\P{Cc}\t\n\r]/gu, ' ')
    .replace(/[&<>"]/g, (sign) => XML[sign]!);
