import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ProjectMember } from '@velko/records/project';

/** The client of the people who take part in a project. */
@Injectable({ providedIn: 'root' })
export class ProjectMemberService {
  private readonly api = inject(ApiService).at('projects');

  getMembers(projectGuid: string): Promise<ProjectMember[]> {
    return this.api.get(address`api/projects/members/${projectGuid}`);
  }
  getMember(projectMemberGuid: string): Promise<ProjectMember> {
    return this.api.get(address`api/projects/members/details/${projectMemberGuid}`);
  }
  /** What the widget shows to whoever may open the project: names, and who is active. */
  getUserMembers(projectGuid: string): Promise<Pick<ProjectMember, 'name' | 'isActive'>[]> {
    return this.api.get(address`api/projects/members/user/${projectGuid}`);
  }
  postMember(member: Omit<ProjectMember, 'projectMemberGuid'>): Promise<ProjectMember> {
    return this.api.post('api/projects/members', inPascalCase(member));
  }
  putMember(projectMemberGuid: string, changes: object): Promise<ProjectMember> {
    const body = inPascalCase({ ...changes, projectMemberGuid });
    return this.api.put(address`api/projects/members/${projectMemberGuid}`, body);
  }
  deleteMember(projectMemberGuid: string): Promise<void> {
    return this.api.delete(address`api/projects/members/${projectMemberGuid}`);
  }
}
