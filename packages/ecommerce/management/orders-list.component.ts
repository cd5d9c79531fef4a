import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { Order } from '@velko/records/order';
import { priceText } from '@velko/records/shop';
import { OrderService } from '../shared/order.service';
import { OpenShopComponent } from './open-shop.component';

/** What has been ordered, the latest first. */
@Component({
  selector: 'orders-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      class="facts-list"
      list="OrdersList"
      newText="orders-list.component.html.New order"
      fetchingText="orders-list.component.html.Fetching orders"
      emptyText="orders-list.component.html.No orders found"
      [of]="orders"
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (order of orders.shown(); track order.orderGuid) {
        <list-item
          icon="fa-file-text-o"
          deleteText="orders-list.component.html.Delete"
          [number]="order.orderId"
          [name]="order.name"
          [link]="url() + '/' + order.orderGuid + '/properties'"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteOrder(order)"
        >
          @if (orders.viewMode() === 'rows') {
            <span class="facts">
              <span class="fact">
                @if (priceText(order.totalPrice); as price) {
                  {{ 'orders-list.component.html.Total price' | translate }}: <b>{{ price }}</b>
                }
              </span>
              <span class="fact">
                {{ 'orders-list.component.html.Created' | translate }}:
                <b>{{ order.createdDate | date: 'shortDate' }} {{ order.createdDate | date: 'shortTime' }}</b>
              </span>
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class OrdersListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly open = inject(OpenShopComponent);
  private readonly router = inject(Router);
  private readonly service = inject(OrderService);
  protected readonly area = inject(AppletArea);
  protected readonly priceText = priceText;

  protected readonly url = () => `${this.open.shop.url()}/orders`;
  protected readonly orders = wholeList(this.open.shopGuid, (guid) => this.service.getOrders(guid), {
    by: 'name',
    newestBy: 'createdDate',
    opensAs: 'rows',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create/properties`);
  }
  protected async onDeleteOrder({ orderGuid }: Order): Promise<void> {
    await this.deletions.delete({
      question: 'orders-list.component.html.Do you want to delete this order?',
      success: 'orders-list.component.ts.The order has been deleted',
      request: () => this.service.deleteOrder(orderGuid),
      list: this.orders,
    });
  }
}
