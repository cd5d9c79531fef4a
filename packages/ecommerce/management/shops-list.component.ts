import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ShopService } from '../shared/shop.service';

/** The applet's shops. */
@Component({
  selector: 'shops-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ShopsList"
      newText="shops-list.component.html.New shop"
      fetchingText="shops-list.component.html.Fetching shops"
      emptyText="shops-list.component.html.No shops found"
      [of]="shops"
    >
      @for (shop of shops.shown(); track shop.shopGuid) {
        <list-item
          icon="fa-home"
          deleteText="shops-list.component.html.Delete"
          [name]="shop.name"
          [link]="area.url() + '/' + shop.shopGuid + '/properties'"
          [record]="shop"
        >
          @if (shops.viewMode() === 'rows') {
            {{ 'shops-list.component.html.Created' | translate }}: {{ shop.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ShopsListComponent {
  protected readonly area = inject(AppletArea);

  protected readonly shops = recordList(() => this.area.applet().appletGuid, inject(ShopService), {
    by: 'name',
    url: this.area.url,
    firstTab: 'properties',
    question: 'shops-list.component.html.Do you want to delete this shop?',
    deleted: 'shops-list.component.ts.The shop has been deleted',
  });
}
