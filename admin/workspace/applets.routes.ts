import { inject } from '@angular/core';
import { type CanActivateFn, type CanMatchFn, Router, type Routes } from '@angular/router';
import { APP_CONFIG } from '../app-config';
import { AppletAreaComponent } from './applet-area.component';
import { AppletDetailComponent } from './applet-detail.component';
import { AppletDestinations } from './applet-destinations';
import { AppletWorkspace } from './applet-workspace';
import { AppletsListComponent } from './applets/applets-list.component';
import { features } from './features';

/** Reads the applet before its page is built: only then it is known what its addresses mean, and to whom they open. */
const readsApplet: CanMatchFn = async (_route, [guid]) => {
  const startPage = inject(Router).createUrlTree([inject(APP_CONFIG).startRoute]);
  return (await inject(AppletWorkspace).find(guid!.path)) || startPage;
};

/** Nothing keeps the member on the page before. */
const showsApplet: CanActivateFn = () => {
  inject(AppletWorkspace).show();
  return true;
};

const leadsTo =
  (feature: string): CanMatchFn =>
  (_route, [segment]) =>
    inject(AppletDestinations)
      .of(inject(AppletWorkspace).found())
      .some(({ url, feature: found }) => url === segment?.path && found === feature);

/** An address that names nothing, or nothing for this member, leads on to the first destination that is open. */
const leadsOn: CanMatchFn = (_route, [segment]) => {
  const found = inject(AppletWorkspace).found();
  if (!found.applet) return true; // it could not be read: the page says so
  const destinations = inject(AppletDestinations).of(found);
  const isAboutSettings = segment?.path === 'settings' || segment?.path === 'plugins';
  const next = isAboutSettings ? destinations.find(({ feature }) => feature === 'settings') : destinations[0];
  const page = ['/applets', found.applet.appletGuid];
  if (!next) return inject(Router).createUrlTree([inject(APP_CONFIG).startRoute]);
  return inject(Router).createUrlTree([...page, next.url, ...(next.feature === 'settings' ? ['plugins'] : [])]);
};

export const appletsRoutes = (): Routes => [
  { path: '', pathMatch: 'full', component: AppletsListComponent },
  {
    path: ':appletGuid',
    component: AppletDetailComponent,
    canMatch: [readsApplet],
    canActivate: [showsApplet],
    runGuardsAndResolvers: 'always',
    children: [
      ...Object.entries(features).map(([feature, loadChildren]) => ({
        path: ':plugin',
        component: AppletAreaComponent,
        canMatch: [leadsTo(feature)],
        loadChildren,
      })),
      { path: '**', canMatch: [leadsOn], children: [] },
    ],
  },
];
