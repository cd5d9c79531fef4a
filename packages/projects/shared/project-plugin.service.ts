import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ProjectPlugin } from '@velko/records/project';

/** The client of the plug-ins that a project has. */
@Injectable({ providedIn: 'root' })
export class ProjectPluginService extends RecordClient<ProjectPlugin, 'projectPluginGuid'> {
  constructor() {
    super({ api: 'projects', path: 'api/projectplugins', guid: 'projectPluginGuid', write: (plugin) => plugin });
  }
}
