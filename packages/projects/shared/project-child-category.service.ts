import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ProjectChildCategory } from '@velko/records/project';

/** The client of projects' sub categories, which hold their child projects. */
@Injectable({ providedIn: 'root' })
export class ProjectChildCategoryService {
  private readonly api = inject(ApiService).at('projects');

  getProjectChildCategories(projectGuid: string): Promise<ProjectChildCategory[]> {
    return this.api.get(address`api/projectchildcategories/${projectGuid}`);
  }
  getProjectChildCategory(projectChildCategoryGuid: string): Promise<ProjectChildCategory> {
    return this.api.get(address`api/projectchildcategories/details/${projectChildCategoryGuid}`);
  }
  postProjectChildCategory(
    category: Omit<ProjectChildCategory, 'projectChildCategoryGuid'>,
  ): Promise<ProjectChildCategory> {
    return this.api.post('api/projectchildcategories', inPascalCase(category));
  }
  putProjectChildCategory(projectChildCategoryGuid: string, changes: object): Promise<ProjectChildCategory> {
    const body = { ...inPascalCase(changes), projectChildCategoryGuid };
    return this.api.put(address`api/projectchildcategories/${projectChildCategoryGuid}`, body);
  }
  deleteProjectChildCategory(projectChildCategoryGuid: string): Promise<void> {
    return this.api.delete(address`api/projectchildcategories/${projectChildCategoryGuid}`);
  }
}
