import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { Project, ProjectPluginDefinition, ProjectsChoice } from '@velko/records/project';

/** What menus are drawn of. */
const WITH_CONTENTS = 'Plugins.Plugin,ProjectChildCategories';

/** The client of projects, of the types that they are made of, and of the plug-ins that they can have. */
@Injectable({ providedIn: 'root' })
export class ProjectService {
  private readonly api = inject(ApiService).at('projects');

  getPlugins(): Promise<ProjectPluginDefinition[]> {
    return this.api.get('api/plugins');
  }

  /** Those of the top level. */
  getProjects(appletGuid: string): Promise<Project[]> {
    return this.api.get(address`api/projects/${appletGuid}`);
  }
  getProjectTypes(appletGuid: string): Promise<Project[]> {
    return this.api.get(address`api/projects/projecttypes/${appletGuid}`);
  }
  getChildProjects(projectChildCategoryGuid: string): Promise<Project[]> {
    return this.api.get(address`api/projects/projectchildren/${projectChildCategoryGuid}`);
  }
  /** With its plug-ins and sub categories, and what type it was made of. */
  getProject(projectGuid: string): Promise<Project> {
    const values = { includes: `${WITH_CONTENTS},ProjectType` };
    return this.api.get(address`api/projects/details/${projectGuid}` + query(values));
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

  postProject(project: Omit<Project, 'projectGuid'>): Promise<Project> {
    return this.api.post('api/projects', inPascalCase(project));
  }
  /** Others may have changed the rest of the project meanwhile: who may open it, for example. */
  putProject(projectGuid: string, changes: object): Promise<Project> {
    return this.api.put(address`api/projects/${projectGuid}`, { ...inPascalCase(changes), projectGuid });
  }
  deleteProject(projectGuid: string): Promise<void> {
    return this.api.delete(address`api/projects/${projectGuid}`);
  }
  copyProject(projectGuid: string): Promise<void> {
    return this.api.get(address`api/projects/copy/${projectGuid}`);
  }
  createProjectFromProjectType(projectTypeGuid: string, projectChildCategoryGuid?: string): Promise<void> {
    const path = address`api/projects/createfromprojecttype/${projectTypeGuid}`;
    return this.api.get(path + query({ projectChildCategoryGuid }));
  }
}
