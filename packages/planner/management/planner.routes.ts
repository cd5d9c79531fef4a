import type { Routes } from '@angular/router';
import { ActivitiesListComponent } from './activities-list.component';
import { ActivityPropertiesComponent } from './activity-properties.component';
import { ActivityTypePropertiesComponent } from './activity-type-properties.component';
import { ActivityTypesListComponent } from './activity-types-list.component';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';
import { PlannerResourcePropertiesComponent } from './planner-resource-properties.component';
import { PlannerResourcesListComponent } from './planner-resources-list.component';
import { PlannerSettingsComponent } from './planner-settings.component';
import { ResourceRoutinesListComponent } from './resource-routines-list.component';
import { ResourceTypeDetailComponent } from './resource-type-detail.component';
import { ResourceTypePropertiesComponent } from './resource-type-properties.component';
import { ResourceTypesListComponent } from './resource-types-list.component';
import { ResourceUserPropertiesComponent } from './resource-user-properties.component';
import { ResourceUsersListComponent } from './resource-users-list.component';

const to = (redirectTo: string) => ({ path: '', pathMatch: 'full', redirectTo }) as const;

export const plannerRoutes: Routes = [
  to('resources'),
  {
    path: 'settings',
    component: PlannerSettingsComponent,
    children: [to('resource-types'), { path: 'resource-types', component: ResourceTypesListComponent }],
  },
  {
    path: 'settings/resource-types/:resourceTypeGuid',
    component: ResourceTypeDetailComponent,
    children: [
      to('properties'),
      { path: 'properties', component: ResourceTypePropertiesComponent },
      { path: 'activity-types', component: ActivityTypesListComponent },
      { path: 'activity-types/:activityTypeGuid', component: ActivityTypePropertiesComponent },
    ],
  },
  { path: 'resources', component: PlannerResourcesListComponent },
  {
    path: 'resources/:resourceGuid',
    component: PlannerResourceDetailComponent,
    children: [
      to('activities'),
      { path: 'properties', component: PlannerResourcePropertiesComponent },
      { path: 'routines', component: ResourceRoutinesListComponent },
      { path: 'users', component: ResourceUsersListComponent },
      { path: 'users/:resourceUserGuid', component: ResourceUserPropertiesComponent },
      {
        path: 'activities',
        component: ActivitiesListComponent,
        // Open activities lie over their list.
        children: [{ path: ':activityGuid', outlet: 'activity', component: ActivityPropertiesComponent }],
      },
    ],
  },
];
