import { Injectable } from '@angular/core';
import type { SubscriptionMemberGroup } from '@velko/records/user';
import { address } from '../api/address';
import { RecordClient } from '../api/record-client';

/** The client of the groups of a subscription's members, and of who belongs to them. */
@Injectable({ providedIn: 'root' })
export class SubscriptionMemberGroupService extends RecordClient<
  SubscriptionMemberGroup,
  'subscriptionMemberGroupGuid'
> {
  constructor() {
    super({ api: 'backend', path: 'api/subscriptionmembergroups', guid: 'subscriptionMemberGroupGuid' });
  }

  /** With a group come its rights. */
  addToMemberGroup(subscriptionMemberId: number, subscriptionMemberGroupId: number): Promise<void> {
    const link = { subscriptionMemberGroupMemberId: 0, subscriptionMemberId, subscriptionMemberGroupId };
    return this.api.post('api/subscriptionmembergroupmembers', link);
  }
  removeFromMemberGroup(subscriptionMemberGroupMemberGuid: string): Promise<void> {
    return this.api.delete(address`api/subscriptionmembergroupmembers/${subscriptionMemberGroupMemberGuid}`);
  }
}
