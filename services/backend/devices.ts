import { many, one, type Resource } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { closedTo } from './access.ts';
import { appletOfApp } from './publishing.ts';
import { onlyRead } from './rights.ts';

/** The phones on which the app is installed, the applets that they follow, and what they are told. */
export const devices: Record<string, Resource> = {
  devices: {
    record: 'Device',
    isPublic: true,
    isOpen: true,
    isSingle: true,
    list: (call) => [call.api.find('devices', call.args[0] ?? '', call)],
    relations: {
      startApplet: one('applets', 'startAppletId', { always: true }),
      applets: many('deviceapplets', undefined, { always: true }),
      messages: many('devicemessages', undefined, { always: true }),
    },
    actions: {
      'POST validateappversion': ({ api, body }) =>
        api.all('appversions')[0] ?? {
          appRequiresUpdate: String((body as Json)['appVersion']).startsWith('1.'),
          appDownloadUrl: '{origin}/store',
          appDownloadText: '',
        },
    },
    // The same phone registers again at each start and whenever its push token changes.
    isSame: (device, { api }) =>
      api.where('devices', 'uuid', device['uuid']).find((other) => other['appId'] === device['appId']),
    // An applet's own app shows that applet; the portal's app starts with the one that its person chose.
    prepare(device, call) {
      const applet = appletOfApp(device['appId'], call);
      return applet ? { ...device, startAppletId: applet['appletId'] } : device;
    },
  },
  appversions: { record: 'AppVersion', guard: onlyRead },
  devicemessages: { record: 'DeviceMessage', parent: 'devices', guard: onlyRead },
  deviceapplets: {
    record: 'DeviceApplet',
    parent: 'devices',
    isOpen: true,
    relations: { applet: one('applets') },
    // A phone follows what its person may open.
    guard(right, { appletId }, call) {
      const applet = call.api.get('applets', appletId);
      const refusal = applet && (right === 'read' || right === 'create') && closedTo('applets', applet, call);
      if (refusal) throw refusal;
    },
    // Always with its applet, in a phone's own list too.
    derive: (row, { api }) => ({ ...row, applet: api.get('applets', row['appletId']) }),
    isSame: (row, { api }) =>
      api.where('deviceapplets', 'deviceId', row['deviceId']).find((other) => other['appletId'] === row['appletId']),
  },
};
