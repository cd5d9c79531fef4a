import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletFile } from '@velko/records/applet-file';

/** The client of an applet's files. */
@Injectable({ providedIn: 'root' })
export class AppletFileService extends RecordClient<AppletFile, 'appletFileGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletfiles', guid: 'appletFileGuid' });
  }

  /** With a scope only those of one project. */
  getFiles(appletGuid: string, scope?: string): Promise<AppletFile[]> {
    return this.api.get(address`api/appletfiles/${appletGuid}` + query({ systemTags: scope || undefined }));
  }
  /** Takes a stored upload into the archive, as the upload was answered. */
  override post(file: AppletFile): Promise<AppletFile> {
    return this.api.post('api/appletfiles', file);
  }
}
