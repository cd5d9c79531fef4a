import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ResourceTypeService } from '../shared/resource-type.service';

/** The kinds of resources that an applet plans for. */
@Component({
  selector: 'resource-types-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ResourceTypesList"
      newText="resource-types-list.component.html.New resource type"
      fetchingText="resource-types-list.component.html.Fetching resource types"
      emptyText="resource-types-list.component.html.No resource types found"
      [of]="types"
    >
      @for (type of types.shown(); track type.resourceTypeGuid) {
        <list-item
          deleteText="resource-types-list.component.html.Delete"
          [name]="type.name"
          [icon]="type.icon"
          [link]="url() + '/' + type.resourceTypeGuid"
          [record]="type"
        >
          @if (types.viewMode() === 'rows') {
            {{ 'resource-types-list.component.html.Created' | translate }}: {{ type.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ResourceTypesListComponent {
  private readonly area = inject(AppletArea);

  protected readonly url = () => `${this.area.url()}/settings/resource-types`;
  protected readonly types = recordList(() => this.area.applet().appletGuid, inject(ResourceTypeService), {
    by: 'name',
    url: this.url,
    question: 'resource-types-list.component.html.Do you want to delete this resource type?',
    deleted: 'resource-types-list.component.ts.The resource type has been deleted',
  });
}
