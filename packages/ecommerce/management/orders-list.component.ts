import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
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
    >
      @for (order of orders.shown(); track order.orderGuid) {
        <list-item
          icon="fa-file-text-o"
          deleteText="orders-list.component.html.Delete"
          [number]="order.orderId"
          [name]="order.name"
          [link]="url() + '/' + order.orderGuid + '/properties'"
          [record]="order"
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
  private readonly open = inject(OpenShopComponent);
  protected readonly priceText = priceText;

  protected readonly url = () => `${this.open.shop.url()}/orders`;
  protected readonly orders = recordList(this.open.shopGuid, inject(OrderService), {
    by: 'name',
    newestBy: 'createdDate',
    opensAs: 'rows',
    url: this.url,
    firstTab: 'properties',
    question: 'orders-list.component.html.Do you want to delete this order?',
    deleted: 'orders-list.component.ts.The order has been deleted',
  });
}
