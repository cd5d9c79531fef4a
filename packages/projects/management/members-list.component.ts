import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ProjectMemberService } from '../shared/project-member.service';
import { ProjectDetailComponent } from './project-detail.component';

/** Who takes part in a project. */
@Component({
  selector: 'members-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      newText="members-list.component.html.New member"
      fetchingText="members-list.component.html.Fetching members"
      emptyText="members-list.component.html.No members found"
      [of]="members"
    >
      <p listEmpty class="fs-6">
        {{
          'members-list.component.html.Members see the project in the app. Child projects have members of their own.'
            | translate
        }}
      </p>
      @for (member of members.shown(); track member.projectMemberGuid) {
        <list-item
          icon="fa-user-circle-o"
          deleteText="members-list.component.html.Remove"
          [name]="member.name"
          [link]="url() + '/' + member.projectMemberGuid"
          [record]="member"
        >
          @if (members.viewMode() === 'rows') {
            <span class="facts">
              <span class="fact">
                {{ 'members-list.component.html.Status' | translate }}:
                {{
                  (member.isActive ? 'members-list.component.html.Active' : 'members-list.component.html.Inactive')
                    | translate
                }}
              </span>
              <span class="fact">
                {{ 'members-list.component.html.Added' | translate }}: {{ member.createdDate | date: 'shortDate' }}
              </span>
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class MembersListComponent {
  private readonly detail = inject(ProjectDetailComponent);

  protected readonly url = () => `${this.detail.project.url()}/members`;
  protected readonly members = recordList(this.detail.projectGuid, inject(ProjectMemberService), {
    by: 'name',
    url: this.url,
    question: 'members-list.component.html.Do you want to delete this member?',
    deleted: 'members-list.component.ts.The member has been deleted',
  });
}
