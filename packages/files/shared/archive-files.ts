import { computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import type { AppletFile } from '@velko/records/applet-file';
import { filter } from 'rxjs';
import { AppletFileService } from './applet-file.service';
import type { FileArchive } from './file-archive';
import { FileUploads } from './file-uploads';

/** The files of an archive, read again whenever uploads have arrived, whichever screen began them. */
export function archiveFiles(archive: () => FileArchive | undefined): Loaded<AppletFile[]> {
  const fileService = inject(AppletFileService);
  const { arrived } = inject(FileUploads);
  const place = computed(
    () => {
      const { applet, scope } = archive() ?? {};
      return archive()?.hasPermission('read') ? { appletGuid: applet!.appletGuid, scope } : undefined;
    },
    { equal: (a, b) => a?.appletGuid === b?.appletGuid && a?.scope === b?.scope },
  );
  const files = loaded(place, ({ appletGuid, scope }) => fileService.getFiles(appletGuid, scope), []);
  const isOurs = (appletGuid: string) => appletGuid === place()?.appletGuid;
  arrived.pipe(filter(isOurs), takeUntilDestroyed()).subscribe(() => files.reload());
  return files;
}
