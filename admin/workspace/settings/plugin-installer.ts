import { computed, inject, Injectable, signal } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletPlugin, Plugin } from '@velko/records/plugin';
import { AppletWorkspace } from '../applet-workspace';

/** Installs plug-ins on the applet of the page, whose tiles follow at once. */
@Injectable({ providedIn: 'root' })
export class PluginInstaller {
  private readonly api = inject(ApiService);
  private readonly notifications = inject(NotificationService);
  private readonly workspace = inject(AppletWorkspace);

  /** One at a time: a second click must not install twice. */
  readonly isSaving = signal(false);
  readonly canAdd = computed(() => !this.isSaving() && this.workspace.hasPermission('edit'));
  readonly canRemove = computed(() => !this.isSaving() && this.workspace.hasPermission('delete'));
  private readonly installed = computed(() => this.workspace.applet().plugins ?? []);

  getPlugins(): Promise<Plugin[]> {
    return this.api.get('api/plugins');
  }
  /** Its installation on the applet, if it has one. */
  find({ pluginId }: Plugin): AppletPlugin | undefined {
    return this.installed().find((each) => each.pluginId === pluginId);
  }

  async add({ pluginId }: Plugin): Promise<void> {
    if (!this.canAdd()) return;
    const { appletId } = this.workspace.applet();
    const added = this.api.post<AppletPlugin>('api/appletplugins', { pluginId, appletId });
    await this.change(added, 'applet-settings.component.ts.The plugin has been added', (plugins, answer) => [
      ...plugins,
      answer,
    ]);
  }
  async remove(plugin: Plugin): Promise<void> {
    const installation = this.find(plugin);
    if (!this.canRemove() || !installation) return;
    const removed = this.api.delete(address`api/appletplugins/${installation.appletPluginGuid}`);
    await this.change(removed, 'applet-settings.component.ts.The plugin has been removed', (plugins) =>
      plugins.filter(({ appletPluginGuid }) => appletPluginGuid !== installation.appletPluginGuid),
    );
  }

  private async change<T>(
    request: Promise<T>,
    success: string,
    change: (plugins: readonly AppletPlugin[], answer: T) => AppletPlugin[],
  ): Promise<void> {
    const applet = this.workspace.applet();
    this.isSaving.set(true);
    if (await this.notifications.report(request, success)) {
      const answer = await request;
      this.workspace.update(applet, ({ plugins = [] }) => ({ plugins: change(plugins, answer) }));
    }
    this.isSaving.set(false);
  }
}
