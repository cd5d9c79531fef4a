/*
 * Maps the bare address to the list and one further segment to a message; the parameter must be
 * named like the input of NotificationDetailComponent.
 */
import type { Routes } from '@angular/router';
import { NotificationDetailComponent } from './notification-detail.component';
import { NotificationsListComponent } from './notifications-list.component';

export const notificationsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: NotificationsListComponent },
  { path: ':subscriptionMemberMessageGuid', component: NotificationDetailComponent },
];
