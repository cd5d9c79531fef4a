import { inject, Injectable } from '@angular/core';
import type { AppletUser } from '@velko/records/applet-user';
import type { User } from '@velko/records/user';
import { address, query } from '../api/address';
import { ApiService } from '../api/api.service';
import { AuthService } from '../auth/auth.service';

/** The client of people's accounts, and of the signed-in person's own invitations to applets. */
@Injectable({ providedIn: 'root' })
export class PersonService {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);

  /** Asks who the signed-in person is, and keeps the answer where all screens look. */
  async authorize(): Promise<User | null> {
    const user = await this.api.get<User | null>('api/users/authorize');
    if (user) this.auth.user.set(user);
    return user;
  }

  /** Who signs in with this address: nobody, or one. */
  findPersons(email: string): Promise<User[]> {
    return this.api.get('api/users' + query({ email }));
  }
  getPerson(userGuid: string): Promise<User> {
    return this.api.get(address`api/users/details/${userGuid}`);
  }

  /** The invitations to applets that wait for the signed-in person's answer. */
  getInvitations(includes?: string): Promise<AppletUser[]> {
    const userGuid = this.auth.user()?.userGuid ?? '';
    return this.api.get(address`api/appletusers/invitations/${userGuid}` + query({ includes }));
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
