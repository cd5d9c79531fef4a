import { Injectable } from '@angular/core';

const LONG_ENOUGH_MS = 60_000;

@Injectable({ providedIn: 'root' })
export class DownloadFileService {
  /** Offers bytes to the browser for saving. */
  download(data: BlobPart, fileName: string, type: string): void {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([data], { type }));
    link.download = fileName;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), LONG_ENOUGH_MS);
  }
}
