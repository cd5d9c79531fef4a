import type { Routes } from '@angular/router';
import { AnalyticsComponent } from './analytics.component';

export const analyticsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'most-popular' },
  { path: ':property', component: AnalyticsComponent },
];
