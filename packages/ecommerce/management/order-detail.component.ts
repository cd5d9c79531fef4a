import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { opened } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { SHOP_TIME_ZONE } from '@velko/records/booking';
import { type Order, ORDER_CULTURE } from '@velko/records/order';
import { OrderService } from '../shared/order.service';
import { OpenShopComponent } from './open-shop.component';

const ITEMS = { path: 'orderItems', name: 'order-detail.component.html.Order items', icon: 'fa-cube' };
const PROPERTIES = { path: 'properties', name: 'order-detail.component.html.Properties', icon: 'fa-bars' };

/** One order, read once for its tabs, which inject this component. */
@Component({
  selector: 'order-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame
      [tabs]="tabs()"
      [url]="order.url()"
      [active]="active()"
      [back]="{ url: open.shop.url() + '/orders', name: 'shop-detail.component.html.Orders' }"
    >
      @if (order.value()) {
        <router-outlet />
      } @else {
        <loading-state text="order-detail.component.html.Fetching order" [of]="order" />
      }
    </tab-frame>
  `,
})
export class OrderDetailComponent {
  private readonly service = inject(OrderService);
  protected readonly open = inject(OpenShopComponent);

  /** From the address; "create" for a new order. */
  readonly orderGuid = input.required<string>();
  readonly order = opened(
    {
      url: () => `${this.open.shop.url()}/orders`,
      get: (guid) => this.service.get(guid),
      holds: ({ shopId }) => shopId === this.open.shop.record().shopId,
      missingText: 'order-detail.component.ts.There is no such order',
    },
    this.orderGuid,
    (): Order => {
      const { shopId } = this.open.shop.record();
      return { orderId: 0, orderGuid: '', shopId, name: '', culture: ORDER_CULTURE, timeZone: SHOP_TIME_ZONE };
    },
  );
  protected readonly active = openSegment(this.order.url);
  protected readonly tabs = computed(() => (this.order.isNew() ? [PROPERTIES] : [ITEMS, PROPERTIES]));

  constructor() {
    breadCrumbs(() => {
      const list = { name: 'orders-list.component.ts.Orders', url: `${this.open.shop.url()}/orders` };
      if (this.order.isNew()) return [list, { name: 'order-properties.component.ts.New order' }];
      const order = this.order.value();
      const crumb = order && { name: order.name, url: `${this.order.url()}/properties` };
      return crumb ? [list, crumb, ...tabCrumb([ITEMS], this.active(), this.order.url())] : [];
    });
  }
}
