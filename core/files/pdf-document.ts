/** A4 in points. */
export const PAGE = { width: 595.28, height: 841.89 } as const;

/** A picture that stands at the top left of its page, with its size there in points. */
export interface PagePicture {
  readonly canvas: HTMLCanvasElement;
  readonly width: number;
  readonly height: number;
}

export interface PdfLook {
  /** In points, on all sides of each page. */
  readonly margin?: number;
  /** Whoever opens the file is asked to print it. */
  readonly opensPrint?: boolean;
}

/** A PDF file with one picture a page: a catalogue, the list of pages, and for each page its drawing and its picture. */
export async function pdfOfPictures(
  pictures: readonly PagePicture[],
  { margin = 0, opensPrint }: PdfLook = {},
): Promise<Blob> {
  const pageIds = pictures.map((_, index) => 3 + 3 * index);
  const file = new PdfFile();
  file.add(`<</Type /Catalog /Pages 2 0 R${opensPrint ? ' /OpenAction <</S /Named /N /Print>>' : ''}>>`);
  file.add(`<</Type /Pages /Count ${pageIds.length} /Kids [${pageIds.map((id) => `${id} 0 R`).join(' ')}]>>`);
  for (const [index, { canvas, width, height }] of pictures.entries()) {
    const id = pageIds[index]!;
    const resources = `<</XObject <</Picture ${id + 2} 0 R>>>>`;
    const box = `[0 0 ${PAGE.width} ${PAGE.height}]`;
    file.add(`<</Type /Page /Parent 2 0 R /MediaBox ${box} /Contents ${id + 1} 0 R /Resources ${resources}>>`);
    file.addStream(
      '',
      new TextEncoder().encode(`${width} 0 0 ${height} ${margin} ${PAGE.height - margin - height} cm /Picture Do`),
    );
    const size = `/Width ${canvas.width} /Height ${canvas.height}`;
    const form = '/ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode';
    file.addStream(`/Type /XObject /Subtype /Image ${size} ${form}`, await toJpeg(canvas));
  }
  return file.end();
}

/** Writes numbered objects, and at the end where in the file each of them begins. */
class PdfFile {
  private readonly parts: BlobPart[] = [];
  private readonly starts: number[] = [];
  private size = 0;

  constructor() {
    this.write('%PDF-1.4\n');
  }
  add(content: string): void {
    this.begin();
    this.write(`${content}\nendobj\n`);
  }
  addStream(entries: string, bytes: Uint8Array<ArrayBuffer>): void {
    this.begin();
    this.write(`<<${entries} /Length ${bytes.length}>>\nstream\n`);
    this.write(bytes);
    this.write('\nendstream\nendobj\n');
  }
  end(): Blob {
    const table = this.size;
    const count = this.starts.length + 1;
    const rows = this.starts.map((start) => `${String(start).padStart(10, '0')} 00000 n \n`).join('');
    this.write(`xref\n0 ${count}\n0000000000 65535 f \n${rows}trailer\n<</Size ${count} /Root 1 0 R>>\n`);
    this.write(`startxref\n${table}\n%%EOF`);
    return new Blob(this.parts, { type: 'application/pdf' });
  }

  private begin(): void {
    this.starts.push(this.size);
    this.write(`${this.starts.length} 0 obj\n`);
  }
  /** Texts are plain ASCII here: as many bytes as characters. */
  private write(part: string | Uint8Array<ArrayBuffer>): void {
    this.parts.push(part);
    this.size += part.length;
  }
}

async function toJpeg(canvas: HTMLCanvasElement): Promise<Uint8Array<ArrayBuffer>> {
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.92));
  if (!blob) throw new Error('The browser could not draw the page');
  return new Uint8Array(await blob.arrayBuffer());
}
