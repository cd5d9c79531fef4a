import { TestBed } from '@angular/core/testing';
import type { Applet } from '@velko/records/applet';
import { AuthService } from '../auth/auth.service';
import { standInApi } from '../testing/stand-in-api';
import { AppletService } from './applet.service';

const forms = { plugin: { selector: 'forms' }, permissions: [{ read: true, edit: false }] };
const all = { read: true, create: true, edit: true, delete: true };

it.each([
  { applet: undefined, has: false, asked: [] },
  { applet: { plugins: [forms] }, has: true, asked: [] },
  { applet: { plugins: [] }, has: false, asked: [] },
  { applet: { appletGuid: 'a1' }, has: true, asked: ['GET api/applets/details/a1?includes=Plugins.Plugin'] },
])('$applet has the forms plug-in: $has', async ({ applet, has, asked }) => {
  const requests = standInApi({ 'GET api/applets/details/a1': () => ({ plugins: [forms] }) });
  expect(await TestBed.inject(AppletService).hasPlugin(applet as unknown as Applet, 'forms')).toBe(has);
  expect(requests).toEqual(asked);
});

it.each([
  { role: 1, applet: { plugins: [] }, onApplet: true, onPlugin: true },
  { role: 2, applet: {}, onApplet: true, onPlugin: false },
  { role: 1, applet: undefined, onApplet: false, onPlugin: false },
  { role: 3, applet: { plugins: [forms] }, onApplet: false, onPlugin: true },
  { role: 3, applet: { permissions: [all], plugins: [] }, onApplet: true, onPlugin: false },
  { role: 3, applet: { permissions: [], plugins: [{ ...forms, permissions: [] }] }, onApplet: false, onPlugin: false },
  { role: undefined, applet: { adminPermissions: [all], plugins: [forms] }, onApplet: true, onPlugin: true },
])('role $role, $applet: applet $onApplet, plug-in $onPlugin', ({ role, applet, onApplet, onPlugin }) => {
  standInApi({});
  TestBed.inject(AuthService).user.set((role ? { subscriptionMember: { role } } : {}) as never);
  const service = TestBed.inject(AppletService);
  expect(service.hasPermission(applet as Applet | undefined, 'read')).toBe(onApplet);
  expect(service.hasPluginPermission(applet as unknown as Applet, 'forms', 'read')).toBe(onPlugin);
});
