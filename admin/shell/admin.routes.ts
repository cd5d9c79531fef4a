import type { Route, Routes } from '@angular/router';
import { leavingAsks } from '@velko/core/routing/leaving';
import { SubscriptionAuthorizeComponent } from '../subscriptions/subscription-authorize.component';
import { AdminBasicLayoutComponent } from './admin-basic-layout.component';
import { AdminBlankLayoutComponent } from './admin-blank-layout.component';
import { AppletsGuard, AuthGuard } from './guards';
import { PageComponent } from './page.component';

/** A page of the customer's account. */
const page = (path: string, pageName: string, loadChildren: Route['loadChildren']): Route => ({
  path,
  component: PageComponent,
  data: { pageName, pageUrl: `/${path}` },
  loadChildren,
});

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
          page('subscriptions', 'topnavbar.component.html.Subscription', () =>
            import('../subscriptions/subscriptions.routes').then((m) => m.subscriptionsRoutes),
          ),
          page('invitations', 'topnavbar.component.html.Invitations', () =>
            import('../subscriptions/invitations-list.component').then((m) => m.invitationsRoutes),
          ),
          page('notifications', 'topnavbar.component.html.Notifications', () =>
            import('../subscriptions/notifications.routes').then((m) => m.notificationsRoutes),
          ),
          {
            path: 'subscription-accept-invitation',
            loadComponent: () =>
              import('../subscriptions/subscription-member-accept-invitation.component').then(
                (m) => m.SubscriptionMemberAcceptInvitationComponent,
              ),
          },
        ],
      },
    ],
  },
  { path: '**', component: AdminBlankLayoutComponent, canActivate: [AuthGuard] },
];
