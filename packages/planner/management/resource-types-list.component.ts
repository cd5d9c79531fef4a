import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { ResourceType } from '@velko/records/planner';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (type of types.shown(); track type.resourceTypeGuid) {
        <list-item
          deleteText="resource-types-list.component.html.Delete"
          [name]="type.name"
          [icon]="type.icon"
          [link]="url() + '/' + type.resourceTypeGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteResourceType(type)"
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
  private readonly deletions = inject(DeletionService);
  private readonly router = inject(Router);
  private readonly service = inject(ResourceTypeService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.area.url()}/settings/resource-types`;
  protected readonly types = wholeList(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getResourceTypes(guid),
    { by: 'name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteResourceType({ resourceTypeGuid }: ResourceType): Promise<void> {
    await this.deletions.delete({
      question: 'resource-types-list.component.html.Do you want to delete this resource type?',
      success: 'resource-types-list.component.ts.The resource type has been deleted',
      request: () => this.service.deleteResourceType(resourceTypeGuid),
      list: this.types,
    });
  }
}
