import type { Routes } from '@angular/router';
import { FileDetailComponent } from './file-detail.component';
import { FilesListComponent } from './files-list.component';

export const filesRoutes: Routes = [
  { path: '', pathMatch: 'full', component: FilesListComponent },
  { path: ':appletFileGuid', pathMatch: 'full', redirectTo: ':appletFileGuid/preview' },
  { path: ':appletFileGuid/:property', component: FileDetailComponent },
];
