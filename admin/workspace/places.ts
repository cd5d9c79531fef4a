import type { AppletService } from '@velko/core/applets/applet.service';
import type { Applet } from '@velko/records/applet';
import type { AppletPlugin, PermissionRight } from '@velko/records/plugin';
import { features } from './features';

/** A part of the applet's page. */
export interface Place {
  /** Its segment in the address. */
  readonly url: string;
  /** A plug-in's name, or a translation key. */
  readonly name: string;
  readonly icon: string;
  /** Its line in the table of features. */
  readonly feature: string;
  /** The plug-in whose rights hold there; without one those on the applet itself. */
  readonly selector?: string;
  readonly hasTile: boolean;
}

const GROUPS = {
  integration: { name: 'applet-detail.component.html.Integrations', icon: 'fa-plug' },
  publishing: { name: 'applet-detail.component.html.Publishing', icon: 'fa-globe' },
} as const;

/** Where the member may go: the installed plug-ins that are open to reading, the groups of several, and the settings. */
export function placesOf(applet: Applet, rights: AppletService): Place[] {
  const installed = inOrder(applet.plugins).filter(({ selector }) =>
    rights.hasPluginPermission(applet, selector, 'read'),
  );
  const groups = Object.entries(GROUPS).flatMap(([group, place]): Place[] => {
    const selector = installed.find((plugin) => plugin.selector.includes(group))?.selector;
    return selector ? [{ ...place, url: group, feature: group, selector, hasTile: true }] : [];
  });
  const own = installed
    .filter(({ selector }) => !Object.keys(GROUPS).some((group) => selector.includes(group)))
    .map(({ url, name, icon, selector, isForApplet }): Place => {
      // The objects are known by their address, all others by their selector.
      return { url, name, icon, selector, feature: url === 'objects' ? url : selector, hasTile: isForApplet };
    });
  const may = (...any: PermissionRight[]) => any.some((right) => rights.hasPermission(applet, right));
  const settings: Place = {
    url: 'settings',
    name: 'applet-detail.component.html.Settings',
    icon: 'fa-cog',
    feature: 'settings',
    hasTile: may('read', 'edit'),
  };
  return [...own, ...groups, ...(may('read', 'edit', 'delete') ? [settings] : [])].filter(({ feature }) =>
    Object.hasOwn(features, feature),
  );
}

const inOrder = (installed: readonly AppletPlugin[] = []) =>
  installed.flatMap(({ plugin }) => plugin ?? []).toSorted((a, b) => a.sortOrder - b.sortOrder);
