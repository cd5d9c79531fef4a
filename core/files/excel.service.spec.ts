import { TestBed } from '@angular/core/testing';
import { strFromU8, unzipSync } from 'fflate';
import { DownloadFileService } from './download-file.service';
import { ExcelService } from './excel.service';

/** The cells of a written workbook, row by row. */
async function read(file: Blob): Promise<string[][]> {
  const parts = unzipSync(new Uint8Array(await file.arrayBuffer()));
  const parse = (path: string) => new DOMParser().parseFromString(strFromU8(parts[path]!), 'text/xml');
  expect(parse('xl/workbook.xml').querySelector('sheet')?.getAttribute('name')).toBe('data');
  const shared = parts['xl/sharedStrings.xml'] ? parse('xl/sharedStrings.xml').querySelectorAll('si') : [];
  return [...parse('xl/worksheets/sheet1.xml').querySelectorAll('row')].map((row) =>
    [...row.querySelectorAll('c')].map((cell) => {
      const text = cell.textContent ?? '';
      return cell.getAttribute('t') === 's' ? (shared[Number(text)]?.textContent ?? '') : text;
    }),
  );
}

it.each([
  {
    rows: [
      { Id: 1, Name: '=1+1', Created: '007' },
      { Id: 2, Name: 'Åsa & <b>', Created: null, Email: 'a@b.se' },
    ],
    cells: [
      ['Id', 'Name', 'Created', 'Email'],
      ['1', '=1+1', '007'],
      ['2', 'Åsa & <b>', 'a@b.se'],
    ],
  },
  { rows: [], cells: [] },
])('writes $rows', async ({ rows, cells }) => {
  const download = vi.spyOn(TestBed.inject(DownloadFileService), 'download').mockReturnValue();
  await TestBed.inject(ExcelService).exportAsExcelFile(
    rows.map((row) => new Map(Object.entries(row))),
    'Guests',
  );
  const [file, name, type] = download.mock.calls[0]!;
  expect([name, type.split(';')[0]]).toEqual([
    'Guests.xlsx',
    'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  ]);
  const written = await read(file as Blob);
  expect(written.map((row) => row.filter(Boolean)).filter((row) => row.length)).toEqual(cells);
});

it('leaves a phone number its first zero, also in rows that are still to be written', async () => {
  const download = vi.spyOn(TestBed.inject(DownloadFileService), 'download').mockReturnValue();
  const row = new Map([
    ['Latitude', ''],
    ['PhoneNumber', ''],
  ]);
  await TestBed.inject(ExcelService).exportAsExcelFile([row], 'Template', ['PhoneNumber']);
  const parts = unzipSync(new Uint8Array(await (download.mock.calls[0]![0] as Blob).arrayBuffer()));
  const parse = (path: string) => new DOMParser().parseFromString(strFromU8(parts[path]!), 'text/xml');
  const columns = [...parse('xl/worksheets/sheet1.xml').querySelectorAll('col')];
  const styles = parse('xl/styles.xml');
  const formats = columns.map((column) => {
    const style = styles.querySelectorAll('cellXfs > xf')[Number(column.getAttribute('style'))];
    const id = style?.getAttribute('numFmtId');
    return [column.getAttribute('min'), styles.querySelector(`numFmt[numFmtId="${id}"]`)?.getAttribute('formatCode')];
  });
  expect(formats).toEqual([['2', '@']]);
});
