import { inject, Injectable } from '@angular/core';
import type { User } from '@velko/records/user';
import { address, query } from '../api/address';
import { ApiService } from '../api/api.service';
import { AuthService } from '../auth/auth.service';

/** The client of people's accounts. */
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
}
