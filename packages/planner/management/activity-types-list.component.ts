import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { ActivityType } from '@velko/records/planner';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (type of types.shown(); track type.activityTypeGuid) {
        <list-item
          deleteText="activity-types-list.component.html.Delete"
          [name]="type.name"
          [icon]="type.icon"
          [textColor]="type.color"
          [link]="url() + '/' + type.activityTypeGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteActivityType(type)"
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
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(ResourceTypeDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ActivityTypeService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.detail.type.url()}/activity-types`;
  protected readonly types = wholeList(this.detail.resourceTypeGuid, (guid) => this.service.getActivityTypes(guid), {
    by: 'name',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteActivityType({ activityTypeGuid }: ActivityType): Promise<void> {
    await this.deletions.delete({
      question: 'activity-types-list.component.html.Do you want to delete this activity type?',
      success: 'activity-types-list.component.ts.The activity type has been deleted',
      request: () => this.service.deleteActivityType(activityTypeGuid),
      list: this.types,
    });
  }
}
