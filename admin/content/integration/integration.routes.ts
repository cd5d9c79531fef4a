import type { Routes } from '@angular/router';
import { IntegrationComponent } from './integration.component';

export const integrationRoutes: Routes = [{ path: '', pathMatch: 'full', component: IntegrationComponent }];
