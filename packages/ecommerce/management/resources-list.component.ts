import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { EcommerceResource } from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import { EcommerceResourceService } from '../shared/ecommerce-resource.service';
import { OpenShopComponent } from './open-shop.component';
import { resourceIcon } from './resource-icon';

/** What can be booked in a shop. */
@Component({
  selector: 'resources-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ResourcesList"
      newText="ecommerce.resources-list.component.html.New resource"
      fetchingText="ecommerce.resources-list.component.html.Fetching resources"
      emptyText="ecommerce.resources-list.component.html.No resources found"
      [of]="resources"
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (resource of resources.shown(); track resource.resourceGuid) {
        <list-item
          deleteText="ecommerce.resources-list.component.html.Delete"
          [name]="resource.name"
          [picture]="pictureOf(resource)"
          [icon]="iconOf(resource)"
          [link]="url() + '/' + resource.resourceGuid + '/resourceSlots'"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteResource(resource)"
        >
          @if (resources.viewMode() === 'rows') {
            {{ 'ecommerce.resources-list.component.html.Created' | translate }}:
            {{ resource.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class EcommerceResourcesListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly open = inject(OpenShopComponent);
  private readonly router = inject(Router);
  private readonly service = inject(EcommerceResourceService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.open.shop.url()}/resources`;
  protected readonly pictureOf = pictureOf;
  protected readonly iconOf = resourceIcon;
  protected readonly resources = wholeList(this.open.shopGuid, (guid) => this.service.getResources(guid), {
    by: 'name',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create/properties`);
  }
  protected async onDeleteResource({ resourceGuid }: EcommerceResource): Promise<void> {
    await this.deletions.delete({
      question: 'ecommerce.resources-list.component.html.Do you want to delete this resource?',
      success: 'ecommerce.resources-list.component.ts.The resource has been deleted',
      request: () => this.service.deleteResource(resourceGuid),
      list: this.resources,
    });
  }
}
