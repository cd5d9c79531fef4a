import type { Routes } from '@angular/router';
import { KitComponent } from './kit.component';

export const kitRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'foundations' },
  { path: ':section', component: KitComponent },
];
