import type { Routes } from '@angular/router';
import type { PlacesMode } from '@velko/records/map';
import { MapDetailComponent } from './map-detail.component';
import { MapsListComponent } from './maps-list.component';
import { OpenMapComponent } from './open-map.component';
import { PlaceDetailComponent } from './place-detail.component';
import { PlaceTypeDetailComponent } from './place-type-detail.component';
import { PlaceTypesListComponent } from './place-types-list.component';
import { PlacesListComponent } from './places-list.component';
import { PlacesSettingsComponent } from './places-settings.component';

/** Maps and drawings are kept by the same screens: `pluginMode` tells them which. */
export const placesRoutes = (pluginMode: PlacesMode): Routes => [
  {
    path: '',
    data: { pluginMode },
    children: [
      { path: '', pathMatch: 'full', component: MapsListComponent },
      { path: 'create', pathMatch: 'full', redirectTo: 'create/settings' },
      {
        path: ':mapGuid',
        component: OpenMapComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'places' },
          {
            path: 'settings',
            component: PlacesSettingsComponent,
            children: [
              { path: '', pathMatch: 'full', redirectTo: 'properties' },
              { path: 'properties', component: MapDetailComponent },
              { path: 'place-types', component: PlaceTypesListComponent },
              { path: 'place-types/:placeTypeGuid', component: PlaceTypeDetailComponent },
            ],
          },
          { path: 'places', component: PlacesListComponent },
          { path: 'places/:placeGuid', component: PlaceDetailComponent },
        ],
      },
    ],
  },
];
