import type { Routes } from '@angular/router';
import { AppletMenuComponent } from './applet-menu.component';

export const menuRoutes: Routes = [
  { path: '', pathMatch: 'full', component: AppletMenuComponent },
  { path: '**', redirectTo: '' },
];
