import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ResourceUserService } from '../shared/resource-user.service';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';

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
    >
      @for (user of users.shown(); track user.resourceUserGuid) {
        <list-item
          icon="fa-user-circle-o"
          deleteText="resource-users-list.component.html.Delete"
          [name]="user.name"
          [link]="url() + '/' + user.resourceUserGuid"
          [record]="user"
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
  private readonly detail = inject(PlannerResourceDetailComponent);

  protected readonly url = () => `${this.detail.resource.url()}/users`;
  protected readonly users = recordList(this.detail.resourceGuid, inject(ResourceUserService), {
    by: 'name',
    url: this.url,
    question: 'resource-users-list.component.html.Do you want to delete this user?',
    deleted: 'resource-users-list.component.ts.The user has been deleted',
  });
}
