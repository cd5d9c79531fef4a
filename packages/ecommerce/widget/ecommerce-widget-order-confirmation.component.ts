import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HtmlPipe } from '@velko/core/markup/html.pipe';
import { type Order, orderMessage } from '@velko/records/order';
import type { Shop } from '@velko/records/shop';

/** What the shop says to an order. */
@Component({
  selector: 'ecommerce-widget-order-confirmation',
  imports: [HtmlPipe, TranslatePipe],
  template: `
    @if (message(); as message) {
      <div class="order-confirmation-content text" role="status" [innerHTML]="message | html"></div>
    } @else {
      <div class="order-confirmation-content" role="status">
        <p>{{ 'ecommerce-widget-order-confirmation.component.html.Thank you for your order.' | translate }}</p>
      </div>
    }
  `,
})
export class EcommerceWidgetOrderConfirmationComponent {
  readonly shop = input.required<Shop>();
  readonly order = input.required<Order>();

  protected readonly message = computed(() => orderMessage(this.shop().orderConfirmationMessage, this.order()));
}
