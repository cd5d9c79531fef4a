import { Component, inject, input } from '@angular/core';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { PersonRecordComponent, type PersonValues } from '@velko/core/people/person-record.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ProjectMember } from '@velko/records/project';
import { ProjectMemberService } from '../shared/project-member.service';
import { ProjectDetailComponent } from './project-detail.component';

/** Somebody who takes part in a project, and the account with which they find it in the app. */
@Component({
  selector: 'member-detail',
  imports: [PersonRecordComponent],
  template: `<person-record [person]="member" [texts]="texts" [store]="store" />`,
})
export class MemberDetailComponent {
  private readonly project = inject(ProjectDetailComponent).project;
  private readonly service = inject(ProjectMemberService);

  /** From the address; "create" for a new member. */
  readonly memberGuid = input.required<string>();
  protected readonly member = opened(
    {
      url: () => `${this.project.url()}/members`,
      get: (guid) => this.service.get(guid),
      holds: ({ projectId }) => projectId === this.project.record().projectId,
      missingText: 'member-detail.component.ts.There is no such member',
    },
    this.memberGuid,
    (): Partial<ProjectMember> => ({
      projectMemberId: 0,
      projectId: this.project.record().projectId,
      isActive: true,
    }),
  );
  protected readonly texts = {
    name: 'member-detail.component.html.Name',
    active: 'member-detail.component.html.Active',
    notice: 'member-detail.component.html.You are missing permission to edit this contact.',
    fetching: 'members-list.component.html.Fetching members',
    created: 'member-detail.component.ts.The member has been created',
    saved: 'member-detail.component.ts.The member has been saved',
  };
  protected readonly store = (values: PersonValues, changes: Partial<PersonValues>): Promise<Partial<ProjectMember>> =>
    this.service.save({ ...this.member.record(), ...values }, changes);

  constructor() {
    breadCrumbs(() => recordCrumb(this.member, 'member-detail.component.ts.New member', ({ name }) => name));
  }
}
