import { inject } from '@angular/core';
import type { CanMatchFn, Routes } from '@angular/router';
import { AppletWorkspace } from '../workspace/applet-workspace';
import { PublishingComponent } from './publishing.component';
import { publishingPlugins } from './publishing-plugins';

const installed = () => publishingPlugins(inject(AppletWorkspace).found().applet!);
const isInstalled: CanMatchFn = (_route, [segment]) => installed().some(({ url }) => url === segment?.path);

export const publishingRoutes: Routes = [
  // What follows a channel leads to the same screen.
  {
    path: ':property',
    component: PublishingComponent,
    canMatch: [isInstalled],
    children: [{ path: '**', children: [] }],
  },
  { path: '**', redirectTo: () => `${installed()[0]!.url}/general` },
];
