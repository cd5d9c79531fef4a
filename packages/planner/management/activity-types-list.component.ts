import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ActivityTypeService } from '../shared/activity-type.service';
import { ResourceTypeDetailComponent } from './resource-type-detail.component';

/** What can be planned for the resources of a type. */
@Component({
  selector: 'activity-types-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ActivityTypesList"
      newText="activity-types-list.component.html.New activity type"
      fetchingText="activity-types-list.component.html.Fetching activity types"
      emptyText="activity-types-list.component.html.No activity types found"
      [of]="types"
    >
      @for (type of types.shown(); track type.activityTypeGuid) {
        <list-item
          deleteText="activity-types-list.component.html.Delete"
          [name]="type.name"
          [icon]="type.icon"
          [textColor]="type.color"
          [link]="url() + '/' + type.activityTypeGuid"
          [record]="type"
        >
          @if (types.viewMode() === 'rows') {
            <span class="facts">
              <span class="fact">
                {{ 'activity-types-list.component.html.Length' | translate }} (min): {{ type.length }}
              </span>
              <span class="fact">
                {{ 'activity-types-list.component.html.Created' | translate }}:
                {{ type.createdDate | date: 'shortDate' }}
              </span>
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ActivityTypesListComponent {
  private readonly detail = inject(ResourceTypeDetailComponent);

  protected readonly url = () => `${this.detail.type.url()}/activity-types`;
  protected readonly types = recordList(this.detail.resourceTypeGuid, inject(ActivityTypeService), {
    by: 'name',
    url: this.url,
    question: 'activity-types-list.component.html.Do you want to delete this activity type?',
    deleted: 'activity-types-list.component.ts.The activity type has been deleted',
  });
}
