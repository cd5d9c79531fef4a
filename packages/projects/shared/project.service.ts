import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { Project, ProjectPluginDefinition, ProjectsChoice } from '@velko/records/project';

/** What menus are drawn of. */
const WITH_CONTENTS = 'Plugins.Plugin,ProjectChildCategories';

/** The client of projects, of the types that they are made of, and of the plug-ins that they can have. */
@Injectable({ providedIn: 'root' })
export class ProjectService extends RecordClient<Project, 'projectGuid'> {
  constructor() {
    super({ api: 'projects', path: 'api/projects', guid: 'projectGuid' });
  }

  getPlugins(): Promise<ProjectPluginDefinition[]> {
    return this.api.get('api/plugins');
  }

  getProjectTypes(appletGuid: string): Promise<Project[]> {
    return this.api.get(address`api/projects/projecttypes/${appletGuid}`);
  }
  getChildProjects(projectChildCategoryGuid: string): Promise<Project[]> {
    return this.api.get(address`api/projects/projectchildren/${projectChildCategoryGuid}`);
  }
  /** What the widget offers: the public projects, or those of the signed-in person; of the top level or a sub category. */
  getUserProjects(
    appletGuid: string,
    projectTypes: ProjectsChoice,
    projectChildCategoryGuid?: string,
  ): Promise<Project[]> {
    const values = { projectTypes, includes: WITH_CONTENTS, projectChildCategoryGuid };
    return this.api.get(address`api/projects/user/${appletGuid}` + query(values));
  }
  /** With its plug-ins and sub categories, and what type it was made of. */
  override get(projectGuid: string, includes = `${WITH_CONTENTS},ProjectType`): Promise<Project> {
    return super.get(projectGuid, includes);
  }

  copyProject(projectGuid: string): Promise<void> {
    return this.api.copy(address`api/projects/copy/${projectGuid}`);
  }
  createProjectFromProjectType(projectTypeGuid: string, projectChildCategoryGuid?: string): Promise<void> {
    const path = address`api/projects/createfromprojecttype/${projectTypeGuid}`;
    return this.api.copy(path + query({ projectChildCategoryGuid }));
  }
}
