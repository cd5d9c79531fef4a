/*
 * Hands the subscription's member groups to the shared groups list, which draws and handles them.
 * The list works through the SubscriptionMemberGroups provided here, which in turn needs a
 * SubscriptionAreaComponent above it.
 */
import { Component, inject } from '@angular/core';
import { GroupsListComponent } from '@velko/core/people/groups-list.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { SubscriptionMemberGroups } from './subscription-member-groups';

/** The groups of the subscription's members. */
@Component({
  selector: 'subscription-member-groups-list',
  imports: [GroupsListComponent],
  template: '<groups-list [groups]="groups" />',
  providers: [SubscriptionMemberGroups],
})
export class SubscriptionMemberGroupsListComponent {
  protected readonly groups = inject(SubscriptionMemberGroups);

  constructor() {
    breadCrumbs(() => [{ name: 'subscription-member-groups-list.component.ts.Member groups' }]);
  }
}
