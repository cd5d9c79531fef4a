import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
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
    >
      @for (resource of resources.shown(); track resource.resourceGuid) {
        <list-item
          deleteText="ecommerce.resources-list.component.html.Delete"
          [name]="resource.name"
          [picture]="pictureOf(resource)"
          [icon]="iconOf(resource)"
          [link]="url() + '/' + resource.resourceGuid + '/resourceSlots'"
          [record]="resource"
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
  private readonly open = inject(OpenShopComponent);

  protected readonly url = () => `${this.open.shop.url()}/resources`;
  protected readonly pictureOf = pictureOf;
  protected readonly iconOf = resourceIcon;
  protected readonly resources = recordList(this.open.shopGuid, inject(EcommerceResourceService), {
    by: 'name',
    url: this.url,
    firstTab: 'properties',
    question: 'ecommerce.resources-list.component.html.Do you want to delete this resource?',
    deleted: 'ecommerce.resources-list.component.ts.The resource has been deleted',
  });
}
