import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { priceText } from '@velko/records/shop';
import { OrderItemService } from '../shared/order-item.service';
import { SlotTimePipe } from '../shared/slot-time.pipe';
import { OrderDetailComponent } from './order-detail.component';

export const WITH_BOOKING = 'Article,ResourceSlot,ResourceSlot.Resource';

/** What an order is made of: goods, and times that are booked. */
@Component({
  selector: 'order-items-list',
  imports: [ListFrameComponent, ListItemComponent, SlotTimePipe, TranslatePipe],
  template: `
    <list-frame
      list="OrderItemsList"
      newText="order-items-list.component.html.New order item"
      fetchingText="order-items-list.component.html.Fetching order items"
      emptyText="order-items-list.component.html.No order items found"
      [of]="orderItems"
    >
      @for (item of orderItems.shown(); track item.orderItemGuid) {
        <list-item
          icon="fa-cube"
          deleteText="order-items-list.component.html.Delete"
          [name]="item.article?.name ?? item.name"
          [link]="url() + '/' + item.orderItemGuid"
          [record]="item"
        >
          @if (orderItems.viewMode() === 'rows') {
            <span class="facts">
              @if (item.resourceSlot; as slot) {
                @if (slot.resource; as resource) {
                  <span class="fact"
                    >{{ 'order-items-list.component.html.Resource' | translate }}: <b>{{ resource.name }}</b></span
                  >
                  @if (slot.name) {
                    <span class="fact"
                      >{{ 'order-items-list.component.html.Event' | translate }}: <b>{{ slot.name }}</b></span
                    >
                  }
                  <span class="fact"
                    >{{ 'order-items-list.component.html.Time' | translate }}: <b>{{ slot | slotTime }}</b></span
                  >
                }
              }
              @if (item.quantity > 1) {
                <span class="fact"
                  >{{ 'order-items-list.component.html.Quantity' | translate }}: <b>{{ item.quantity }}</b></span
                >
              }
              @if (priceText(item.price); as price) {
                <span class="fact"
                  >{{ 'order-items-list.component.html.Price' | translate }}: <b>{{ price }}</b></span
                >
              }
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class OrderItemsListComponent {
  private readonly detail = inject(OrderDetailComponent);
  protected readonly priceText = priceText;

  protected readonly url = () => `${this.detail.order.url()}/orderItems`;
  protected readonly orderItems = recordList(this.detail.orderGuid, inject(OrderItemService), {
    by: 'name',
    includes: WITH_BOOKING,
    url: this.url,
    question: 'order-items-list.component.html.Do you want to delete this order item?',
    deleted: 'order-items-list.component.ts.The order item has been deleted',
    // The total follows its lines.
    onDeleted: () => this.detail.order.reload(),
  });
}
