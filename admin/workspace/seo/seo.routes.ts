import type { Routes } from '@angular/router';
import { SeoComponent } from './seo.component';

export const seoRoutes: Routes = [
  { path: 'general', component: SeoComponent },
  { path: '**', redirectTo: 'general' },
];
