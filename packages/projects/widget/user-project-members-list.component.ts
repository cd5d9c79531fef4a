import { Component, inject, input } from '@angular/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { ProjectMemberService } from '../shared/project-member.service';

/** Who takes part in a project. */
@Component({
  selector: 'user-project-members-list',
  imports: [ListFrameComponent, ListItemComponent],
  template: `
    <list-frame
      searchText="user-projects-detail.component.html.Search"
      fetchingText="user-projects-detail.component.html.Fetching members"
      emptyText="user-projects-detail.component.html.No members found"
      [of]="members"
    >
      @for (member of members.shown(); track $index) {
        <list-item icon="fa-user-circle-o" [name]="member.name" />
      }
    </list-frame>
  `,
})
export class UserProjectMembersListComponent {
  private readonly service = inject(ProjectMemberService);

  readonly projectGuid = input.required<string>();

  protected readonly members = wholeList(
    this.projectGuid,
    async (guid) => (await this.service.getUserMembers(guid)).filter(({ isActive }) => isActive),
    { by: 'name', opensAs: 'rows' },
  );
}
