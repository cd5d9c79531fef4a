import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { SubscriptionMemberDetailComponent } from './members/subscription-member-detail.component';
import { SubscriptionMemberGroupDetailComponent } from './members/subscription-member-group-detail.component';
import { SubscriptionMemberGroupsListComponent } from './members/subscription-member-groups-list.component';
import { SubscriptionMembersListComponent } from './members/subscription-members-list.component';
import { SubscriptionAreaComponent } from './subscription-area.component';
import { SubscriptionDetailComponent } from './subscription-detail.component';
import { SubscriptionsListComponent } from './subscriptions-list.component';

/** What follows a tab in the address is accepted, and means nothing. */
const rest: Routes = [{ path: '**', children: [] }];

/** A list, and below it its records with their tabs. */
const records = (path: string, list: Type<unknown>, detail: Type<unknown>): Route => ({
  path,
  children: [
    { path: '', pathMatch: 'full', component: list },
    { path: ':guid', pathMatch: 'full', redirectTo: ':guid/properties' },
    { path: ':guid/:property', component: detail, children: rest },
  ],
});

export const subscriptionsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: SubscriptionsListComponent },
  {
    path: ':subscriptionGuid',
    component: SubscriptionAreaComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'billing' },
      records('members', SubscriptionMembersListComponent, SubscriptionMemberDetailComponent),
      records('membergroups', SubscriptionMemberGroupsListComponent, SubscriptionMemberGroupDetailComponent),
      { path: ':property', component: SubscriptionDetailComponent, children: rest },
    ],
  },
];
