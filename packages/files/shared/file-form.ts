import { inject, linkedSignal } from '@angular/core';
import { type SavedForm, savedForm } from '@velko/core/panes/saved-form';
import type { AppletFile } from '@velko/records/applet-file';
import { AppletFileService } from './applet-file.service';

/** What members say of a file. */
export interface FileValues {
  description: string;
  tags: string[];
  /** Another thumbnail's address, until it is stored with the file. */
  thumbnailPath: string | null;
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
    refresh: async () => current.set((await fileService.get(file()!.appletFileGuid!)) ?? file()),
    stored: () => ({
      description: current()?.description ?? '',
      tags: current()?.tags?.split(',').filter(Boolean) ?? [],
      thumbnailPath: null,
    }),
    save: async (values, changes) => {
      const before = current()!;
      await fileService.put({ ...changes, tags: changes.tags?.join(), appletFileGuid: before.appletFileGuid });
      const thumbnailPath = values.thumbnailPath ?? before.thumbnailPath;
      saved({ ...before, ...values, tags: values.tags.join(), thumbnailPath });
    },
    success: 'file-detail.component.ts.The file has been saved',
  });
}
