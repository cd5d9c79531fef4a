import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { ResourceUser } from '@velko/records/planner';
import { ResourceUserService } from '../shared/resource-user.service';
import { PlannerResourceDetailComponent } from './resource-detail.component';

/** Who plans for a resource in the app. */
@Component({
  selector: 'resource-users-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ResourceUsersList"
      newText="resource-users-list.component.html.New user"
      fetchingText="resource-users-list.component.html.Fetching users"
      emptyText="resource-users-list.component.html.No users found"
      [of]="users"
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (user of users.shown(); track user.resourceUserGuid) {
        <list-item
          icon="fa-user-circle-o"
          deleteText="resource-users-list.component.html.Delete"
          [name]="user.name"
          [link]="url() + '/' + user.resourceUserGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteResourceUser(user)"
        >
          @if (users.viewMode() === 'rows') {
            <span class="facts">
              <span class="fact">
                {{ 'resource-users-list.component.html.Status' | translate }}:
                {{
                  (user.isActive
                    ? 'resource-users-list.component.html.Active'
                    : 'resource-users-list.component.html.Inactive'
                  ) | translate
                }}
              </span>
              <span class="fact">
                {{ 'resource-users-list.component.html.Created' | translate }}:
                {{ user.createdDate | date: 'shortDate' }}
              </span>
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ResourceUsersListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ResourceUserService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.detail.resource.url()}/users`;
  protected readonly users = wholeList(this.detail.resourceGuid, (guid) => this.service.getResourceUsers(guid), {
    by: 'name',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteResourceUser({ resourceUserGuid }: ResourceUser): Promise<void> {
    await this.deletions.delete({
      question: 'resource-users-list.component.html.Do you want to delete this user?',
      success: 'resource-users-list.component.ts.The user has been deleted',
      request: () => this.service.deleteResourceUser(resourceUserGuid),
      list: this.users,
    });
  }
}
