import type { Routes } from '@angular/router';
import { ObjectComponent } from './object.component';
import { ObjectsListComponent } from './objects-list.component';

export const objectsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: ObjectsListComponent },
  { path: 'create', component: ObjectComponent },
  { path: 'create/:property', component: ObjectComponent },
  { path: ':appletObjectGuid', component: ObjectComponent },
  { path: ':appletObjectGuid/:property', component: ObjectComponent },
];
