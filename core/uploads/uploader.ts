import { inject, Injectable } from '@angular/core';
import { type ApiName, ApiService } from '../api/api.service';
import { TranslationService } from '../translation/translation.service';

/** Where files go, and which. */
export interface UploadTarget {
  readonly api: ApiName;
  /** "api/applets/upload/icon" */
  readonly resource: string;
  /** The endings that are taken, as in ".png,.jpg"; all without one. */
  readonly accept?: string;
  readonly maxMegabytes?: number;
  /** A visitor's files go without a token. */
  readonly isAnonymous?: boolean;
}
/** What all upload answers have in common; each service has fields of its own besides. */
export interface StoredFile {
  readonly filePath?: string;
  readonly thumbnailPath?: string | null;
  readonly fileName?: string;
  /** The plug-ins' services write it this way. */
  readonly filename?: string;
}
const MEGABYTE = 2 ** 20;

/** Of several files that fail, messages name each one. */
export const failureOf = ({ name: failedFile }: File, failure: unknown): Error =>
  Object.assign(Object(failure), { failedFile });

/** Sends files, each in a request of its own. */
@Injectable({ providedIn: 'root' })
export class Uploader {
  private readonly api = inject(ApiService);
  private readonly translation = inject(TranslationService);

  /**
   * The stored file. Rejects with a text to show when the file is refused, here or by the service.
   * `onProgress` is told the part that has been sent, from 0 to 1.
   */
  async send<T = StoredFile>(file: File, target: UploadTarget, onProgress?: (sent: number) => unknown): Promise<T> {
    await this.check(file, target);
    const api = this.api.at(target.api);
    const client = target.isAnonymous ? api.asVisitor() : api;
    try {
      return await client.upload<T>(target.resource, file, onProgress);
    } catch (failure) {
      throw failureOf(file, failure);
    }
  }

  /** Rejects with a text to show when a file is of another kind or too large. */
  async check(file: File, { accept = '', maxMegabytes = Infinity }: UploadTarget): Promise<void> {
    const { name, size } = file;
    const endings = accept.toLowerCase().split(',').filter(Boolean);
    if (endings.length && !endings.some((ending) => name.toLowerCase().endsWith(ending.trim()))) {
      const text =
        'upload-zone.component.ts.The file "{{fileName}}" is invalid. Allowed file types are {{acceptedFiles}}.';
      throw new Error(await this.translation.get(text, { fileName: name, acceptedFiles: accept }));
    }
    if (size > maxMegabytes * MEGABYTE) {
      const text =
        'upload-zone.component.ts.The file size {{filesize}} MB is too big. Max file size is {{maxFilesize}} MB.';
      const filesize = Number((size / MEGABYTE).toFixed(2));
      throw failureOf(file, new Error(await this.translation.get(text, { filesize, maxFilesize: maxMegabytes })));
    }
  }
}
