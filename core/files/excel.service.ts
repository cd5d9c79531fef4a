import { inject, Injectable } from '@angular/core';
import { DownloadFileService } from './download-file.service';

export type ExcelCell = string | number | boolean | Date | null | undefined;
/** Cells by their column. An object would put columns that are called as numbers first. */
export type ExcelRow = ReadonlyMap<string, ExcelCell>;
const TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet;charset=UTF-8';
/** In characters. The library describes only columns that have one. */
const TEXT_WIDTH = 16;
/** Rows that are still empty take the style of their column. The first one in the book is that of these columns' titles. */
const textColumns = {
  files: {
    transform: {
      'xl/worksheets/sheet{id}.xml': {
        transformElementAttributes: (tag: string, attributes: Record<string, string | number>) =>
          tag === 'col' ? { ...attributes, style: 1 } : attributes,
      },
    },
  },
};

@Injectable({ providedIn: 'root' })
export class ExcelService {
  private readonly files = inject(DownloadFileService);

  /**
   * Saves one sheet "data". Its columns stand in the order in which they first occur. Those in `texts` keep what is typed
   * there as it is typed, zeros at the beginning too.
   */
  async exportAsExcelFile(rows: readonly ExcelRow[], fileName: string, texts: readonly string[] = []): Promise<void> {
    const { default: writeExcelFile } = await import('write-excel-file/browser');
    const titles = [...new Set(rows.flatMap((row) => [...row.keys()]))];
    const isText = new Set(texts);
    const write = (title: string, value: ExcelCell) =>
      isText.has(title) ? { value: String(value ?? ''), type: String, format: '@' } : (value ?? null);
    const cells = [
      titles.map((title) => write(title, title)),
      ...rows.map((row) => titles.map((title) => write(title, row.get(title)))),
    ];
    const columns = titles.map((title) => (isText.has(title) ? { width: TEXT_WIDTH } : {}));
    const sheet = writeExcelFile(
      cells,
      { sheet: 'data', dateFormat: 'yyyy-mm-dd hh:mm', columns },
      { features: [textColumns] },
    );
    this.saveAsExcelFile(await sheet.toBlob(), fileName);
  }

  saveAsExcelFile(bytes: BlobPart, fileName: string): void {
    this.files.download(bytes, `${fileName}.xlsx`, TYPE);
  }
}
