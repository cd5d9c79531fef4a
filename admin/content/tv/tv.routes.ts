import type { Routes } from '@angular/router';
import { TVChannelDetailComponent } from './tv-channel-detail.component';
import { TVChannelsListComponent } from './tv-channels-list.component';

export const tvRoutes: Routes = [
  { path: '', pathMatch: 'full', component: TVChannelsListComponent },
  { path: 'create', pathMatch: 'full', redirectTo: 'create/properties' },
  { path: ':guid', pathMatch: 'full', redirectTo: ':guid/content' },
  { path: ':guid/:property', component: TVChannelDetailComponent },
];
