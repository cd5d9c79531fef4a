import { inject } from '@angular/core';
import { type CanActivateFn, type Route, Router, type Routes, UrlSegment, type UrlMatcher } from '@angular/router';
import { MemberDetailComponent } from './member-detail.component';
import { MembersListComponent } from './members-list.component';
import { ProjectAreaComponent } from './project-area.component';
import { ProjectChildCategoriesListComponent } from './project-child-categories-list.component';
import { ProjectChildCategoryDetailComponent } from './project-child-category-detail.component';
import { ProjectDetailComponent } from './project-detail.component';
import { ProjectNoteDetailComponent } from './project-note-detail.component';
import { ProjectNotesListComponent } from './project-notes-list.component';
import { ProjectPluginsComponent } from './project-plugins.component';
import { ProjectPropertiesComponent } from './project-properties.component';
import { ProjectsListComponent } from './projects-list.component';
import { ProjectsSettingsComponent } from './projects-settings.component';

const to = (redirectTo: string) => ({ path: '', pathMatch: 'full', redirectTo }) as const;

/** A project's guid, and any number of "children/<sub category>/<project>" behind it: the last project is the open one. */
const openProject: UrlMatcher = (segments) => {
  if (!segments.length) return null;
  let length = 1;
  while (segments[length]?.path === 'children' && segments[length + 2]) length += 3;
  const consumed = segments.slice(0, length);
  const projectPath = new UrlSegment(consumed.map(({ path }) => path).join('/'), {});
  return { consumed, posParams: { projectPath } };
};
/** A project that is not stored yet has its properties alone. */
const onlyStored: CanActivateFn = ({ params }, { url }) => {
  const path = String(params['projectPath']);
  if (!/(^|\/)create$/.test(path)) return true;
  return inject(Router).parseUrl(`${url.slice(0, url.indexOf(path))}${path}/properties`);
};

/** What other packages show of a project, in an area of their own. */
const ofPackage = (path: string, loadChildren: NonNullable<Route['loadChildren']>): Route => ({
  path,
  component: ProjectAreaComponent,
  data: { projectArea: path },
  loadChildren,
});
const projectRoutes: Routes = [
  to('properties'),
  { path: 'properties', component: ProjectPropertiesComponent },
  {
    path: '',
    canActivate: [onlyStored],
    children: [
      {
        path: 'children/:projectChildCategoryGuid',
        component: ProjectsListComponent,
        data: { projectMode: 'childprojects' },
      },
      { path: 'plugins', component: ProjectPluginsComponent },
      { path: 'childcategories', component: ProjectChildCategoriesListComponent },
      { path: 'childcategories/:projectChildCategoryGuid', component: ProjectChildCategoryDetailComponent },
      { path: 'members', component: MembersListComponent },
      { path: 'members/:memberGuid', component: MemberDetailComponent },
      { path: 'notes', component: ProjectNotesListComponent },
      { path: 'notes/:projectNoteGuid', component: ProjectNoteDetailComponent },
      ofPackage('files', () => import('@velko/files/management/files.routes').then((m) => m.filesRoutes)),
      ofPackage('calendar', () => import('@velko/calendar/management/calendar.routes').then((m) => m.calendarRoutes)),
      ofPackage('forms', () => import('@velko/forms/management/forms.routes').then((m) => m.formsRoutes)),
      ofPackage('maps', () => import('@velko/places/management/places.routes').then((m) => m.placesRoutes('maps'))),
      ofPackage('drawings', () =>
        import('@velko/places/management/places.routes').then((m) => m.placesRoutes('drawings')),
      ),
    ],
  },
];

const ofTypes = { projectMode: 'projecttypes' };
export const projectsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: ProjectsListComponent },
  {
    path: 'settings',
    component: ProjectsSettingsComponent,
    children: [
      to('projecttypes'),
      { path: 'projecttypes', pathMatch: 'full', component: ProjectsListComponent, data: ofTypes },
    ],
  },
  {
    path: 'settings/projecttypes',
    children: [{ matcher: openProject, component: ProjectDetailComponent, data: ofTypes, children: projectRoutes }],
  },
  { matcher: openProject, component: ProjectDetailComponent, children: projectRoutes },
];
