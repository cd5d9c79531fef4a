import { inject, Injectable } from '@angular/core';
import { DownloadFileService } from './download-file.service';

export type ExcelCell = string | number | boolean | Date | null | undefined;
/** Cells by their column. An object would put columns that are called as numbers first. */
export type ExcelRow = ReadonlyMap<string, ExcelCell>;
const TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet;charset=UTF-8';

@Injectable({ providedIn: 'root' })
export class ExcelService {
  private readonly files = inject(DownloadFileService);

  /** Saves one sheet "data". Its columns stand in the order in which they first occur. */
  async exportAsExcelFile(rows: readonly ExcelRow[], fileName: string): Promise<void> {
    const { default: writeExcelFile } = await import('write-excel-file/browser');
    const titles = [...new Set(rows.flatMap((row) => [...row.keys()]))];
    const cells = [titles, ...rows.map((row) => titles.map((title) => row.get(title) ?? null))];
    const sheet = writeExcelFile(cells, { sheet: 'data', dateFormat: 'yyyy-mm-dd hh:mm' });
    this.saveAsExcelFile(await sheet.toBlob(), fileName);
  }

  saveAsExcelFile(bytes: BlobPart, fileName: string): void {
    this.files.download(bytes, `${fileName}.xlsx`, TYPE);
  }
}
