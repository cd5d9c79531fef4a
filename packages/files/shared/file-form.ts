import { inject, linkedSignal } from '@angular/core';
import { type SavedForm, savedForm } from '@velko/core/panes/saved-form';
import type { AppletFile } from '@velko/records/applet-file';
import { AppletFileService } from './applet-file.service';

/** What members say of a file. */
export interface FileValues {
  Description: string;
  Tags: string[];
  /** Another thumbnail's address, until it is stored with the file. */
  ThumbnailPath: string | null;
}
interface Options {
  /** Which file's values they are, and on which screen. */
  readonly record: () => unknown;
  readonly file: () => AppletFile | null | undefined;
  /** Takes the file as it was stored. */
  readonly saved: (file: AppletFile) => void;
}

/** The form of one file. */
export function fileForm({ record, file, saved }: Options): SavedForm<FileValues> {
  const fileService = inject(AppletFileService);
  const current = linkedSignal(file);
  return savedForm<FileValues>({
    record,
    refresh: async () => current.set((await fileService.getFile(file()!.appletFileGuid!)) ?? file()),
    stored: () => ({
      Description: current()?.description ?? '',
      Tags: current()?.tags?.split(',').filter(Boolean) ?? [],
      ThumbnailPath: null,
    }),
    save: async ({ Description, Tags, ThumbnailPath }, changes) => {
      const before = current()!;
      const tags = Tags.join();
      await fileService.putFile(before.appletFileGuid!, { ...changes, ...(changes.Tags && { Tags: tags }) });
      saved({ ...before, description: Description, tags, thumbnailPath: ThumbnailPath ?? before.thumbnailPath });
    },
    success: 'file-detail.component.ts.The file has been saved',
  });
}
