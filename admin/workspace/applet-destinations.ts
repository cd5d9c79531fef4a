import { computed, inject, Injectable } from '@angular/core';
import { AppletService } from '@velko/core/applets/applet.service';
import type { Applet } from '@velko/records/applet';
import type { AppletPlugin, PermissionRight } from '@velko/records/plugin';
import type { SubscriptionMember } from '@velko/records/user';
import { AppletWorkspace, type FoundApplet } from './applet-workspace';
import { features } from './features';

/** A part of the applet's page. */
interface Destination {
  /** Its segment in the address. */
  readonly url: string;
  /** A plug-in's name, or a translation key. */
  readonly name: string;
  readonly icon: string;
  /** Its line in the table of features. */
  readonly feature: string;
  /** The installed plug-in whose rights hold there; without one those on the applet itself. */
  readonly plugin?: AppletPlugin;
  readonly hasTile: boolean;
}

const GROUPS = {
  integration: { name: 'applet-detail.component.html.Integrations', icon: 'fa-plug' },
  publishing: { name: 'applet-detail.component.html.Publishing', icon: 'fa-globe' },
} as const;

const hasScreens = ({ feature }: Destination) => Object.hasOwn(features, feature);
const inOrder = (installed: readonly AppletPlugin[] = []) =>
  installed
    .flatMap((plugin) => (plugin.plugin ? { kind: plugin.plugin, plugin } : []))
    .toSorted((a, b) => a.kind.sortOrder - b.kind.sortOrder);

/** Where the member may go on the applet's page. */
@Injectable({ providedIn: 'root' })
export class AppletDestinations {
  private readonly rights = inject(AppletService);
  private readonly workspace = inject(AppletWorkspace);

  readonly all = computed(() => (this.workspace.isOpen() ? this.of({ applet: this.workspace.applet() }) : []));

  /** The installed plug-ins that are open to reading, the groups of several, and the settings. */
  of({ applet, member }: FoundApplet): Destination[] {
    return applet ? [...this.ofPlugins(applet, member), ...this.settings(applet, member)].filter(hasScreens) : [];
  }

  private ofPlugins(applet: Applet, member?: SubscriptionMember): Destination[] {
    const open = inOrder(applet.plugins).filter(({ plugin }) => this.rights.hasPermission(plugin, 'read', member));
    const groups = Object.entries(GROUPS).flatMap(([group, shown]): Destination[] => {
      const plugin = open.find(({ kind }) => kind.selector.includes(group))?.plugin;
      return plugin ? [{ ...shown, url: group, feature: group, plugin, hasTile: true }] : [];
    });
    const own = open
      .filter(({ kind }) => !Object.keys(GROUPS).some((group) => kind.selector.includes(group)))
      .map(({ kind: { url, name, icon, selector, isForApplet }, plugin }): Destination => {
        // The objects are known by their address, all others by their selector.
        return { url, name, icon, plugin, feature: url === 'objects' ? url : selector, hasTile: isForApplet };
      });
    return [...own, ...groups];
  }
  private settings(applet: Applet, member?: SubscriptionMember): Destination[] {
    const may = (...any: PermissionRight[]) => any.some((right) => this.rights.hasPermission(applet, right, member));
    if (!may('read', 'edit', 'delete')) return [];
    const name = 'applet-detail.component.html.Settings';
    return [{ url: 'settings', name, icon: 'fa-cog', feature: 'settings', hasTile: may('read', 'edit') }];
  }
}
