import { Injectable } from '@angular/core';
import type { AppletUser } from '@velko/records/applet-user';
import { address, query } from '../api/address';
import { RecordClient } from '../api/record-client';

/** The client of applets' users. */
@Injectable({ providedIn: 'root' })
export class UserService extends RecordClient<AppletUser, 'appletUserGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletusers', guid: 'appletUserGuid' });
  }

  override getAll(appletGuid: string, includes?: string): Promise<AppletUser[]> {
    return this.api.get(address`api/appletUsers/${appletGuid}` + query({ includes }));
  }
  /** A person's access to an applet; null when there is none. */
  getUserByApplet(appletGuid: string, userGuid: string, includes?: string): Promise<AppletUser | null> {
    return this.api.get('api/appletusers/find' + query({ appletGuid, userGuid, includes }));
  }

  /** Invites to the record's applet, or to all applets of its subscription. */
  sendInvitation({ appletUserGuid }: AppletUser, sendAllApplets = false): Promise<AppletUser> {
    const path = address`api/appletusers/sendinvitation/${appletUserGuid}`;
    return this.api.post(path + query({ sendAllApplets: `${sendAllApplets}` }), null);
  }
}
