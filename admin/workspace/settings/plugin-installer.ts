import { computed, inject, Injectable, signal } from '@angular/core';
import { ApiFailure } from '@velko/core/api/api-failure';
import { untilGone } from '@velko/core/api/until-gone';
import { AppletArea } from '@velko/core/applets/applet-area';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletPlugin, Plugin } from '@velko/records/plugin';
import { AppletPluginService } from '../applet-plugin.service';
import { AppletWorkspace } from '../applet-workspace';

/** Installs plug-ins on the applet of the page, whose tiles follow at once. */
@Injectable()
export class PluginInstaller {
  private readonly appletPlugins = inject(AppletPluginService);
  private readonly area = inject(AppletArea);
  private readonly notifications = inject(NotificationService);
  private readonly workspace = inject(AppletWorkspace);

  /** One at a time: a second click must not install twice. */
  private readonly isSaving = signal(false);
  private readonly installed = computed(() => this.workspace.applet().plugins ?? []);

  getPlugins(): Promise<Plugin[]> {
    return this.appletPlugins.getPlugins();
  }
  /** Its installation on the applet, if it has one. */
  find({ pluginId }: Plugin): AppletPlugin | undefined {
    return this.installed().find((each) => each.pluginId === pluginId);
  }

  /** Whether the member may do what `toggle` would do. */
  canToggle(plugin: Plugin): boolean {
    return !this.isSaving() && this.area.hasPermission(this.find(plugin) ? 'delete' : 'edit');
  }
  /** Installs a plug-in that the applet lacks, and removes one that it has. */
  async toggle(plugin: Plugin): Promise<void> {
    if (!this.canToggle(plugin)) return;
    const installation = this.find(plugin);
    this.isSaving.set(true);
    if (installation) await this.remove(installation);
    else await this.add(plugin);
    this.isSaving.set(false);
  }

  private async add({ pluginId }: Plugin): Promise<void> {
    const applet = this.workspace.applet();
    try {
      const installation = await this.appletPlugins.post({ pluginId, appletId: applet.appletId });
      this.workspace.update(applet, ({ plugins = [] }) => ({ plugins: [...plugins, installation] }));
      this.notifications.toastrSuccess('applet-settings.component.ts.The plugin has been added');
    } catch (failure) {
      this.notifications.toastrError(failure);
      // Refused: others may have installed it meanwhile, or an earlier try whose answer was lost.
      if (failure instanceof ApiFailure && failure.status) await this.workspace.reload();
    }
  }
  private async remove(installation: AppletPlugin): Promise<void> {
    const applet = this.workspace.applet();
    const removed = untilGone(this.appletPlugins.delete(installation));
    const success = 'applet-settings.component.ts.The plugin has been removed';
    if (!(await this.notifications.report(removed, success))) return;
    this.workspace.update(applet, ({ plugins = [] }) => ({
      plugins: plugins.filter(({ appletPluginGuid }) => appletPluginGuid !== installation.appletPluginGuid),
    }));
  }
}
