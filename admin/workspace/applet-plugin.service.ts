import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletPlugin, Plugin } from '@velko/records/plugin';

/** The client of the plug-ins that are installed on applets. */
@Injectable({ providedIn: 'root' })
export class AppletPluginService extends RecordClient<AppletPlugin, 'appletPluginGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletplugins', guid: 'appletPluginGuid', write: (plugin) => plugin });
  }

  /** All that can be installed. */
  getPlugins(): Promise<Plugin[]> {
    return this.api.get('api/plugins');
  }
}
