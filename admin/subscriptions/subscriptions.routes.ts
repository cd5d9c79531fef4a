import type { Routes } from '@angular/router';
import { SubscriptionAreaComponent } from './subscription-area.component';
import { SubscriptionDetailComponent } from './subscription-detail.component';
import { SubscriptionsListComponent } from './subscriptions-list.component';

/** What follows a tab in the address is accepted, and means nothing. */
const rest: Routes = [{ path: '**', children: [] }];

export const subscriptionsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: SubscriptionsListComponent },
  {
    path: ':subscriptionGuid',
    component: SubscriptionAreaComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'billing' },
      { path: ':property', component: SubscriptionDetailComponent, children: rest },
    ],
  },
];
