import type { Routes } from '@angular/router';
import { MediaDetailComponent } from './media-detail.component';
import { MediaLibraryComponent } from './media-library.component';

export const mediaRoutes: Routes = [
  { path: '', pathMatch: 'full', component: MediaLibraryComponent },
  { path: ':appletFileGuid', pathMatch: 'full', redirectTo: ':appletFileGuid/preview' },
  { path: ':appletFileGuid/:property', component: MediaDetailComponent },
];
