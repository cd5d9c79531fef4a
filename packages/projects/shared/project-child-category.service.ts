import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ProjectChildCategory } from '@velko/records/project';

/** The client of projects' sub categories, which hold their child projects. */
@Injectable({ providedIn: 'root' })
export class ProjectChildCategoryService extends RecordClient<ProjectChildCategory, 'projectChildCategoryGuid'> {
  constructor() {
    super({ api: 'projects', path: 'api/projectchildcategories', guid: 'projectChildCategoryGuid' });
  }
}
