import { Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { ProjectMember } from '@velko/records/project';

/** The client of the people who take part in a project. */
@Injectable({ providedIn: 'root' })
export class ProjectMemberService extends RecordClient<ProjectMember, 'projectMemberGuid'> {
  constructor() {
    super({ api: 'projects', path: 'api/projects/members', guid: 'projectMemberGuid', putGuid: 'ProjectMemberGuid' });
  }

  /** What the widget shows to whoever may open the project: names, and who is active. */
  getUserMembers(projectGuid: string): Promise<Pick<ProjectMember, 'name' | 'isActive'>[]> {
    return this.api.get(address`api/projects/members/user/${projectGuid}`);
  }
}
