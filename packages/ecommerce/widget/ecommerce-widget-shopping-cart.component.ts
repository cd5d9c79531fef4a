import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import type { BookedSlot } from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import type { MissingCapacity } from '@velko/records/order';
import { ArticleType, priceText, type Shop, totalPrice } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { BookingTimeComponent } from '../shared/booking-time.component';
import { type ShoppingCartArticle, ShoppingCartService } from './shopping-cart.service';

type FullSlots = MissingCapacity['ResourceSlots'];

/** What is in a shop's cart: by itself with the way to the checkout, and above the checkout's form. */
@Component({
  selector: 'ecommerce-widget-shopping-cart',
  imports: [BookingTimeComponent, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './ecommerce-widget-shopping-cart.component.html',
})
export class EcommerceWidgetShoppingCartComponent {
  private readonly service = inject(ArticleService);
  private readonly cart = inject(ShoppingCartService);

  readonly shop = input.required<Shop>();
  /** Offers the way on, and to the articles themselves. */
  readonly showCheckout = input(false);
  /** An order is on its way. */
  readonly disabled = input(false);
  readonly onArticleSelected = output<ShoppingCartArticle>();
  readonly onCheckout = output<void>();

  protected readonly check = loaded(this.shop, async (shop) => {
    this.cart.checkArticles(shop, await this.service.getAll(shop.shopGuid, 'ArticleResources.Resource'));
    return true;
  });
  /** The stored lines, once the shop has been asked what it still offers, or could not be asked. */
  readonly articles = computed(() =>
    this.check.value() || this.check.hasFailed() ? sortBy(this.cart.getArticles(this.shop()), 'name') : [],
  );
  readonly sum = computed(() => totalPrice(this.articles()));
  readonly hasPhysicalArticles = computed(() =>
    this.articles().some(({ articleType }) => articleType === ArticleType.Physical),
  );
  /** The times that the last order found full. After a change in the cart nobody knows. */
  readonly fullSlots = linkedSignal<unknown, FullSlots>({ source: this.articles, computation: () => [] });

  protected readonly types = ArticleType;
  protected readonly priceText = priceText;
  protected readonly pictureOf = pictureOf;

  protected isFull({ resourceSlot: slot }: ShoppingCartArticle): boolean {
    return !!slot && this.fullSlots().some((full) => isSameSlot(full, slot));
  }
  protected removeArticle(line: ShoppingCartArticle): void {
    this.cart.removeArticle(this.shop(), line);
  }
  protected changeQuantity(line: ShoppingCartArticle, field: HTMLInputElement): void {
    const quantity = Math.trunc(field.valueAsNumber);
    if (quantity === 0) this.removeArticle(line);
    else if (quantity > 0) this.cart.changeQuantity(this.shop(), line, quantity);
    field.value = `${quantity > 0 ? quantity : line.quantity}`;
  }
}

/** Free times have no id yet: the resource and the start tell them apart. */
function isSameSlot(full: FullSlots[number], slot: BookedSlot): boolean {
  if (slot.resourceSlotId) return full.resourceSlotId === slot.resourceSlotId;
  return full.resourceId === slot.resourceId && Date.parse(full.startDate) === Date.parse(slot.startDate);
}
