import { inject, Injectable, signal } from '@angular/core';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { failureOf, Uploader } from '@velko/core/uploads/uploader';
import type { AppletFile } from '@velko/records/applet-file';
import { Subject } from 'rxjs';
import { AppletFileService } from './applet-file.service';
import type { FileArchive } from './file-archive';

interface Upload {
  readonly file: File;
  readonly appletGuid: string;
  /** The part that has been sent, from 0 to 1. */
  readonly sent: number;
}
/** So many files at a time: the others carry the token of the moment at which they go. */
const LANES = 4;

/** Brings files into archives. They arrive also when the screen that took them is left; only the window has to stay. */
@Injectable({ providedIn: 'root' })
export class FileUploads {
  private readonly uploader = inject(Uploader);
  private readonly fileService = inject(AppletFileService);
  private readonly notifications = inject(NotificationService);

  private readonly uploads = signal<readonly Upload[]>([]);
  /** The guid of an applet that has new files. */
  readonly arrived = new Subject<string>();

  constructor() {
    addEventListener('beforeunload', (event) => {
      if (this.uploads().length) event.preventDefault(); // the browser asks, in words of its own
    });
  }

  /** The part that has been sent of all files on their way to an applet. */
  progressOf({ appletGuid }: { readonly appletGuid: string }): number | undefined {
    const uploads = this.uploads().filter((upload) => upload.appletGuid === appletGuid);
    const size = uploads.reduce((sum, { file }) => sum + file.size, 0);
    return uploads.length
      ? uploads.reduce((sum, { file, sent }) => sum + sent * file.size, 0) / (size || 1)
      : undefined;
  }

  /** Each file finishes by itself. Those that were dropped together are told of together. */
  async add(files: readonly File[], archive: FileArchive, tags: readonly string[]): Promise<void> {
    const { appletGuid } = archive.applet;
    this.uploads.update((uploads) => [...uploads, ...files.map((file) => ({ file, appletGuid, sent: 0 }))]);
    const waiting = [...files];
    let stored = 0;
    const work = async () => {
      for (let file = waiting.shift(); file; file = waiting.shift()) {
        if (await this.store(file, archive, tags)) stored++;
      }
    };
    await Promise.all(Array.from({ length: LANES }, work));
    this.uploads.update((uploads) => uploads.filter(({ file }) => !files.includes(file)));
    if (!stored) return;
    this.notifications.toastrSuccess('files-list-shared.component.ts.The file has been saved');
    this.arrived.next(appletGuid);
  }

  private async store(file: File, archive: FileArchive, tags: readonly string[]): Promise<boolean> {
    const target = {
      api: 'backend',
      resource: 'api/appletfiles/upload',
      accept: archive.endings,
      maxMegabytes: 100,
    } as const;
    const key = `${archive.applet.appletGuid} ${file.name} ${file.size}`; // of both requests, also when it is chosen again
    try {
      const upload = await this.uploader.send<AppletFile>(file, target, (sent) =>
        this.uploads.update((uploads) => uploads.map((each) => (each.file === file ? { ...each, sent } : each))),
      );
      const record = {
        ...upload,
        appletId: archive.applet.appletId,
        tags: tags.join() || undefined,
        systemTags: archive.scope,
      };
      await this.fileService.post(record).catch((failure: unknown) => {
        throw failureOf(file, failure);
      });
      this.notifications.closeFailed(key);
      return true;
    } catch (failure) {
      this.notifications.toastrError(failure, undefined, key);
      return false;
    }
  }
}
