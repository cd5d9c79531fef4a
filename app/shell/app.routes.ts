import type { Routes } from '@angular/router';
import { BasicLayoutComponent } from './layouts/basic-layout.component';
import { BlankLayoutComponent } from './layouts/blank-layout.component';
import { StartComponent } from './pages/start.component';
import { UserAuthorizeComponent } from './pages/user-authorize.component';
import { RedirectService } from './redirect.service';

const applet = () => import('./applet/applet.component').then((m) => m.AppletComponent);

export const appRoutes: Routes = [
  { path: 'loadingnativeapp', component: BlankLayoutComponent },
  {
    path: '',
    component: BasicLayoutComponent,
    children: [
      { path: '', pathMatch: 'full', component: StartComponent, canActivate: [RedirectService] },
      { path: 'user-authorize', component: UserAuthorizeComponent },
      { path: ':applet/:object', loadComponent: applet },
      { path: ':applet', loadComponent: applet },
    ],
  },
  { path: '**', component: BlankLayoutComponent },
];
