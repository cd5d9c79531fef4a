import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { Shop } from '@velko/records/shop';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (shop of shops.shown(); track shop.shopGuid) {
        <list-item
          icon="fa-home"
          deleteText="shops-list.component.html.Delete"
          [name]="shop.name"
          [link]="area.url() + '/' + shop.shopGuid + '/properties'"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteShop(shop)"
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
  private readonly deletions = inject(DeletionService);
  private readonly router = inject(Router);
  private readonly service = inject(ShopService);
  protected readonly area = inject(AppletArea);

  protected readonly shops = wholeList(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getShops(guid),
    { by: 'name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.area.url()}/create/properties`);
  }
  protected async onDeleteShop({ shopGuid }: Shop): Promise<void> {
    await this.deletions.delete({
      question: 'shops-list.component.html.Do you want to delete this shop?',
      success: 'shops-list.component.ts.The shop has been deleted',
      request: () => this.service.deleteShop(shopGuid),
      list: this.shops,
    });
  }
}
