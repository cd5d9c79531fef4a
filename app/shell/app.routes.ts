import type { Routes, UrlMatchResult, UrlSegment } from '@angular/router';
import { leavingAsks } from '@velko/core/routing/leaving';
import { isPathStep } from '@velko/records/reserved-urls';
import { openApplet } from './applet/applet-opener';
import { expectApplet } from './applet/expect-applet';
import { BasicLayoutComponent } from './layouts/basic-layout.component';
import { BlankLayoutComponent } from './layouts/blank-layout.component';
import { ErrorComponent } from './pages/error.component';
import { ForbiddenComponent } from './pages/forbidden.component';
import { NotFoundComponent } from './pages/notfound.component';
import { StartComponent } from './pages/start.component';
import { UnauthorizedComponent } from './pages/unauthorized.component';
import { UserAuthorizeComponent } from './pages/user-authorize.component';
import { RedirectService } from './redirect.service';

/**
 * ":appletUrl/:objectUrl" or less, as one route: whoever goes on from an applet's start stays on its screen. Without any
 * segment it is the applet of an own domain.
 */
function matchApplet(segments: UrlSegment[]): UrlMatchResult | null {
  const [appletUrl, objectUrl, ...more] = segments;
  if (more.length || segments.some(({ path }) => isPathStep(path))) return null;
  return { consumed: segments, posParams: { ...(appletUrl && { appletUrl }), ...(objectUrl && { objectUrl }) } };
}

/** In the first download, since they are needed most when nothing more can be loaded; under an applet they keep its frame. */
const failurePages: Routes = [
  { path: 'notfound', component: NotFoundComponent },
  { path: 'forbidden', component: ForbiddenComponent },
  { path: 'unauthorized', component: UnauthorizedComponent },
  { path: 'error', component: ErrorComponent },
];

/** False in production builds, which then leave out what hangs on it. */
declare const ngDevMode: unknown;
const kit: Routes = ngDevMode
  ? [{ path: '~kit', loadChildren: () => import('../kit/kit.routes').then((m) => m.kitRoutes) }]
  : [];

export const appRoutes: Routes = [
  { path: 'loadingnativeapp', component: BlankLayoutComponent, data: { isShownLater: true } },
  {
    path: '',
    component: BasicLayoutComponent,
    ...leavingAsks,
    children: [
      { path: '', pathMatch: 'full', component: StartComponent, canMatch: [RedirectService] },
      { path: 'about', loadComponent: () => import('./pages/about.component').then((m) => m.AboutComponent) },
      {
        path: 'user',
        canActivate: [openApplet],
        loadComponent: () => import('./pages/user.component').then((m) => m.UserComponent),
      },
      {
        path: 'invitations',
        canActivate: [openApplet],
        loadComponent: () => import('./pages/invitations.component').then((m) => m.InvitationsComponent),
      },
      { path: 'user-authorize', component: UserAuthorizeComponent, data: { isShownLater: true } },
      {
        path: 'notifications',
        canActivate: [openApplet],
        loadComponent: () => import('./pages/notifications.component').then((m) => m.NotificationsComponent),
      },
      ...kit,
      ...failurePages,
      ...failurePages.map((page) => ({ ...page, path: `:appletUrl/${page.path}` })),
      {
        path: ':appletUrl/about',
        canActivate: [openApplet],
        loadComponent: () => import('./pages/applet-about.component').then((m) => m.AppletAboutComponent),
      },
      {
        matcher: matchApplet,
        canActivate: [expectApplet],
        loadComponent: () => import('./applet/applet.component').then((m) => m.AppletComponent),
        data: { isShownLater: true },
      },
      { path: '**', component: NotFoundComponent },
    ],
  },
];
