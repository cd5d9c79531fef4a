import { inject, Injectable } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import type { PermissionRight, Rights } from '@velko/records/plugin';
import { MemberRole, type SubscriptionMember } from '@velko/records/user';
import { address, query } from '../api/address';
import { RecordClient } from '../api/record-client';
import { AuthService } from '../auth/auth.service';

/** A record that carries the signed-in member's rights: the admin reads the one list, the app the other. */
interface Governed {
  readonly permissions?: readonly Rights[];
  readonly adminPermissions?: readonly Rights[];
}

/** The client of whole applets, and the one place that says what the signed-in member may do with them. */
@Injectable({ providedIn: 'root' })
export class AppletService extends RecordClient<Applet, 'appletGuid', null> {
  private readonly auth = inject(AuthService);

  constructor() {
    super({ api: 'backend', path: 'api/applets', guid: 'appletGuid', write: (applet) => applet });
  }

  /** The copy's name and address are the backend's choice. */
  copyApplet(appletGuid: string, includeObjects: boolean): Promise<Applet> {
    return this.api.copy(address`api/applets/copy/${appletGuid}` + query({ includeObjects: `${includeObjects}` }));
  }

  /** Whether a plug-in is installed. An applet that came without its plug-ins is asked for them. */
  async hasPlugin(applet: Applet | null | undefined, selector: string): Promise<boolean> {
    if (!applet) return false;
    const plugins = applet.plugins ?? (await this.get(applet.appletGuid, 'Plugins.Plugin'))?.plugins;
    return !!plugins?.some(({ plugin }) => plugin?.selector === selector);
  }

  /** Members of role 1 and 2 may do everything, and they alone make applets. */
  isAdministrator(member = this.auth.user()?.subscriptionMember): boolean {
    const role = member?.role;
    return role === MemberRole.SubscriptionAdministrator || role === MemberRole.AppletAdministrator;
  }
  /** The others may do what the rights that came with the record say. */
  hasPermission(item: Governed | null | undefined, right: PermissionRight, member?: SubscriptionMember): boolean {
    if (!item) return false;
    const [rights] = item.permissions ?? item.adminPermissions ?? [];
    return this.isAdministrator(member) || rights?.[right] === true;
  }
  /** The same for an installed plug-in; no for everybody while the applet's plug-ins are not loaded. */
  hasPluginPermission(applet: Applet | null | undefined, selector: string, right: PermissionRight): boolean {
    if (!applet?.plugins) return false;
    const installed = applet.plugins.find(({ plugin }) => plugin?.selector === selector);
    return this.isAdministrator() || this.hasPermission(installed, right);
  }
}
