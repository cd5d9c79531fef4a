import type { Routes } from '@angular/router';
import { PermissionsComponent } from './permissions.component';

export const permissionsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'general' },
  { path: 'permissions', redirectTo: 'general' },
  { path: ':property', component: PermissionsComponent },
];
