import type { Routes } from '@angular/router';
import { UserDetailComponent } from './user-detail.component';
import { UserGroupDetailComponent } from './user-group-detail.component';
import { UsersComponent } from './users.component';

export const usersRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'users' },
  { path: ':property', component: UsersComponent },
  { path: 'users/:guid', pathMatch: 'full', redirectTo: 'users/:guid/properties' },
  { path: 'users/:guid/:property', component: UserDetailComponent },
  { path: 'user-groups/:guid', pathMatch: 'full', redirectTo: 'user-groups/:guid/properties' },
  { path: 'user-groups/:guid/:property', component: UserGroupDetailComponent },
];
