import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { ProjectMember } from '@velko/records/project';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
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
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteMember(member)"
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
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(ProjectDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ProjectMemberService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.detail.project.url()}/members`;
  protected readonly members = wholeList(this.detail.projectGuid, (guid) => this.service.getMembers(guid), {
    by: 'name',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteMember({ projectMemberGuid }: ProjectMember): Promise<void> {
    await this.deletions.delete({
      question: 'members-list.component.html.Do you want to delete this member?',
      success: 'members-list.component.ts.The member has been deleted',
      request: () => this.service.deleteMember(projectMemberGuid),
      list: this.members,
    });
  }
}
