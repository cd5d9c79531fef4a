import type { Routes } from '@angular/router';
import { DesignComponent } from './design.component';

export const designRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'images' },
  { path: ':property', component: DesignComponent },
];
