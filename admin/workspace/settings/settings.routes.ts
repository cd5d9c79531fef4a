import type { Routes } from '@angular/router';
import { AppletSettingsComponent } from './applet-settings.component';

export const settingsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'general' },
  { path: ':property', component: AppletSettingsComponent },
];
