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
  /** Others may have changed the rest of the file's record meanwhile. */
  putFile(appletFileGuid: string, changes: object): Promise<void> {
    return this.api.put(address`api/appletfiles/${appletFileGuid}`, { ...changes, appletFileGuid });
  }
  deleteFile(appletFileGuid: string): Promise<void> {
    return this.api.delete(address`api/appletfiles/${appletFileGuid}`);
  }
}
