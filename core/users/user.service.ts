import { inject, Injectable } from '@angular/core';
import type { AppletUser } from '@velko/records/applet-user';
import { address, query } from '../api/address';
import { RecordClient } from '../api/record-client';
import { AuthService } from '../auth/auth.service';

/** The client of applets' users, and of the signed-in person's own invitations to applets. */
@Injectable({ providedIn: 'root' })
export class UserService extends RecordClient<AppletUser, 'appletUserGuid'> {
  private readonly auth = inject(AuthService);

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

  /** Those that wait for the signed-in person's answer. */
  getInvitations(includes?: string): Promise<AppletUser[]> {
    const userGuid = this.auth.user()?.userGuid ?? '';
    return this.api.get(address`api/appletusers/invitations/${userGuid}` + query({ includes }));
  }
  /** Invites to the record's applet, or to all applets of its subscription. */
  sendInvitation({ appletUserGuid }: AppletUser, sendAllApplets = false): Promise<AppletUser> {
    const path = address`api/appletusers/sendinvitation/${appletUserGuid}`;
    return this.api.post(path + query({ sendAllApplets: `${sendAllApplets}` }), null);
  }
  acceptInvitation({ appletUserGuid }: AppletUser): Promise<void> {
    return this.api.put(address`api/appletusers/acceptinvitation/${appletUserGuid}`, null);
  }
  acceptAllInvitations(): Promise<void> {
    return this.api.put('api/appletusers/acceptallinvitations', null);
  }
  declineInvitation({ appletUserGuid }: AppletUser): Promise<void> {
    return this.api.put(address`api/appletusers/declineinvitation/${appletUserGuid}`, null);
  }
}
