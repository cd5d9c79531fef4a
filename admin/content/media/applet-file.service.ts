import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletFile } from '@velko/records/applet-file';

/** The client of an applet's media library. */
@Injectable({ providedIn: 'root' })
export class AppletFileService {
  private readonly api = inject(ApiService);

  getFiles(appletGuid: string): Promise<AppletFile[]> {
    return this.api.get(address`api/appletfiles/${appletGuid}`);
  }
  /** Takes a stored upload into the library. */
  postFile(file: AppletFile): Promise<AppletFile> {
    return this.api.post('api/appletfiles', file);
  }
  putFile(file: AppletFile): Promise<void> {
    return this.api.put(address`api/appletfiles/${file.appletFileGuid!}`, {
      AppletFileId: file.appletFileId,
      AppletFileGuid: file.appletFileGuid,
      AppletId: file.appletId,
      FileName: file.fileName,
      Description: file.description,
      Tags: file.tags,
      SystemTags: file.systemTags,
    });
  }
  deleteFile(appletFileGuid: string): Promise<void> {
    return this.api.delete(address`api/appletfiles/${appletFileGuid}`);
  }
}
