/*
 * Hands the subscription's members to the shared people list, together with the column widths for
 * their facts. SubscriptionMembers is provided here, so the list has its own instance, which finds
 * its subscription through the SubscriptionAreaComponent above it.
 */
import { Component, inject } from '@angular/core';
import { PeopleListComponent } from '@velko/core/people/people-list.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { SubscriptionMembers } from './subscription-members';

/** Who builds the subscription's applets. */
@Component({
  selector: 'subscription-members-list',
  imports: [PeopleListComponent],
  template: `
    <people-list
      class="facts-list two-tools"
      style="--name-share: minmax(0, 0.28fr); --fact-columns: 1.75fr 0.8fr 1.05fr 1.3fr"
      [people]="members"
    />
  `,
  providers: [SubscriptionMembers],
})
export class SubscriptionMembersListComponent {
  protected readonly members = inject(SubscriptionMembers);

  constructor() {
    breadCrumbs(() => [{ name: 'subscription-members-list.component.ts.Members' }]);
  }
}
