import { inject, Injectable } from '@angular/core';
import { DownloadFileService } from './download-file.service';

type Cell = string | number | boolean | Date | null | undefined;
export type ExcelRow = Readonly<Record<string, Cell>>;
const TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet;charset=UTF-8';

@Injectable({ providedIn: 'root' })
export class ExcelService {
  private readonly files = inject(DownloadFileService);

  /** Saves one sheet "data". Its columns are the rows' fields, in the order in which they first occur. */
  async exportAsExcelFile(rows: readonly ExcelRow[], fileName: string): Promise<void> {
    const { default: writeExcelFile } = await import('write-excel-file/browser');
    const titles = [...new Set(rows.flatMap((row) => Object.keys(row)))];
    const cells = [titles, ...rows.map((row) => titles.map((title) => row[title] ?? null))];
    const sheet = writeExcelFile(cells, { sheet: 'data', dateFormat: 'yyyy-mm-dd hh:mm' });
    this.saveAsExcelFile(await sheet.toBlob(), fileName);
  }

  saveAsExcelFile(bytes: BlobPart, fileName: string): void {
    this.files.download(bytes, `${fileName}.xlsx`, TYPE);
  }
}
