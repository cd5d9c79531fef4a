import { Injectable } from '@angular/core';
import type { Subscription } from '@velko/records/user';
import { RecordClient } from '../api/record-client';

/** The client of customers' accounts. */
@Injectable({ providedIn: 'root' })
export class SubscriptionService extends RecordClient<Subscription, 'subscriptionGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/subscriptions', guid: 'subscriptionGuid' });
  }

  /** Those that the signed-in person belongs to. */
  getSubscriptions(): Promise<Subscription[]> {
    return this.api.get('api/subscriptions');
  }
}
