import type { Routes } from '@angular/router';
import { KitPageComponent } from './kit-page.component';

export const kitRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'foundations' },
  { path: ':section', component: KitPageComponent },
];
