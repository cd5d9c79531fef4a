import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ProjectPlugin } from '@velko/records/project';

/** The client of the plug-ins that a project has. */
@Injectable({ providedIn: 'root' })
export class ProjectPluginService {
  private readonly api = inject(ApiService).at('projects');

  postProjectPlugin(plugin: Partial<ProjectPlugin>): Promise<ProjectPlugin> {
    return this.api.post('api/projectplugins', plugin);
  }
  putProjectPlugin(plugin: ProjectPlugin): Promise<ProjectPlugin> {
    return this.api.put(address`api/projectplugins/${plugin.projectPluginGuid}`, plugin);
  }
  deleteProjectPlugin(projectPluginGuid: string): Promise<void> {
    return this.api.delete(address`api/projectplugins/${projectPluginGuid}`);
  }
}
