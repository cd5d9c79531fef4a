import type { Routes } from '@angular/router';
import { leavingAsks } from '@velko/core/panes/unsaved-work.service';
import { SubscriptionAuthorizeComponent } from '../subscriptions/subscription-authorize.component';
import { AdminBasicLayoutComponent } from './admin-basic-layout.component';
import { AdminBlankLayoutComponent } from './admin-blank-layout.component';
import { AppletsGuard, AuthGuard } from './guards';

const comingSoon = () => import('./coming-soon.component').then((m) => m.ComingSoonComponent);
const subscriptions = () =>
  import('../subscriptions/subscriptions-list.component').then((m) => m.SubscriptionsListComponent);

/** False in production builds, which then leave out what hangs on it. */
declare const ngDevMode: unknown;
const kit: Routes = ngDevMode
  ? [{ path: 'kit', loadChildren: () => import('../kit/kit.routes').then((m) => m.kitRoutes) }]
  : [];

export const adminRoutes: Routes = [
  {
    path: '',
    canActivate: [AuthGuard],
    children: [
      {
        path: '',
        component: AdminBasicLayoutComponent,
        ...leavingAsks,
        children: [
          {
            path: 'applets',
            canMatch: [AppletsGuard], // before the addresses below it are looked up
            loadChildren: () => import('../workspace/applets.routes').then((m) => m.appletsRoutes()),
          },
          ...kit,
          { path: 'subscription-authorize', component: SubscriptionAuthorizeComponent },
          { path: 'subscriptions', loadComponent: subscriptions },
          {
            path: 'subscriptions/:subscriptionGuid',
            children: [{ path: '**', loadComponent: comingSoon }],
            data: { name: 'topnavbar.component.html.Subscription' },
          },
          {
            path: 'notifications',
            loadComponent: comingSoon,
            data: { name: 'topnavbar.component.html.Notifications' },
          },
          { path: 'invitations', loadComponent: comingSoon, data: { name: 'topnavbar.component.html.Invitations' } },
        ],
      },
    ],
  },
  { path: '**', component: AdminBlankLayoutComponent, canActivate: [AuthGuard] },
];
