import type { Routes } from '@angular/router';
import { BasicLayoutComponent } from './layouts/basic-layout.component';
import { BlankLayoutComponent } from './layouts/blank-layout.component';
import { StartComponent } from './pages/start.component';
import { UserAuthorizeComponent } from './pages/user-authorize.component';
import { RedirectService } from './redirect.service';

export const appRoutes: Routes = [
  { path: 'loadingnativeapp', component: BlankLayoutComponent },
  {
    path: '',
    component: BasicLayoutComponent,
    children: [
      { path: '', pathMatch: 'full', component: StartComponent, canActivate: [RedirectService] },
      { path: 'user-authorize', component: UserAuthorizeComponent },
    ],
  },
  { path: '**', component: BlankLayoutComponent },
];
