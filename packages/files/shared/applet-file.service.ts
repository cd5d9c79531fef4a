import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletFile } from '@velko/records/applet-file';

/** The client of an applet's files. */
@Injectable({ providedIn: 'root' })
export class AppletFileService {
  private readonly api = inject(ApiService);

  /** With a scope only those of one project. */
  getFiles(appletGuid: string, scope?: string): Promise<AppletFile[]> {
    return this.api.get(address`api/appletfiles/${appletGuid}` + query({ systemTags: scope || undefined }));
  }
  getFile(appletFileGuid: string): Promise<AppletFile | null> {
    return this.api.get(address`api/appletfiles/details/${appletFileGuid}`);
  }
  /** Takes a stored upload into the archive. */
  postFile(file: AppletFile): Promise<AppletFile> {
    return this.api.post('api/appletfiles', file);
  }
  /** The thumbnail is sent only when it is another one. */
  putFile(file: AppletFile, newThumbnail?: string): Promise<void> {
    return this.api.put(address`api/appletfiles/${file.appletFileGuid!}`, {
      AppletFileId: file.appletFileId,
      AppletFileGuid: file.appletFileGuid,
      AppletId: file.appletId,
      FileName: file.fileName,
      Description: file.description,
      Tags: file.tags,
      SystemTags: file.systemTags,
      ThumbnailPath: newThumbnail,
    });
  }
  deleteFile(appletFileGuid: string): Promise<void> {
    return this.api.delete(address`api/appletfiles/${appletFileGuid}`);
  }
}
