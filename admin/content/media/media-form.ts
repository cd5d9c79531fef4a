import { inject } from '@angular/core';
import { type SavedForm, savedForm } from '@velko/core/panes/saved-form';
import type { AppletFile } from '@velko/records/applet-file';
import { AppletFileService } from './applet-file.service';

/** What members say of a file. */
export interface MediaValues {
  Description: string;
  Tags: string[];
}
interface Options {
  /** Which file's values they are, and on which screen. */
  readonly record: () => unknown;
  readonly file: () => AppletFile | undefined;
  /** Takes the file as it was stored. */
  readonly saved: (file: AppletFile) => void;
}

/** The form of one file. */
export function mediaForm({ record, file, saved }: Options): SavedForm<MediaValues> {
  const fileService = inject(AppletFileService);
  return savedForm<MediaValues>({
    record,
    stored: () => ({ Description: file()?.description ?? '', Tags: file()?.tags?.split(',').filter(Boolean) ?? [] }),
    save: async ({ Description, Tags }) => {
      const changed = { ...file()!, description: Description, tags: Tags.join() };
      await fileService.putFile(changed);
      saved(changed);
    },
    success: 'media-detail.component.ts.The file has been saved',
  });
}
