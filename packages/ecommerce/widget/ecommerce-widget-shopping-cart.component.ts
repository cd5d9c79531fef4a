import { afterRenderEffect, Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded, type Reading } from '@velko/core/lists/loaded';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { pictureOf } from '@velko/records/file-address';
import { ArticleType, priceText, type Shop, totalPrice } from '@velko/records/shop';
import { BookingTimeComponent } from '../shared/booking-time.component';
import { type ShoppingCartArticle, ShoppingCartService } from './shopping-cart.service';

/** What is in a shop's cart: by itself with the way to the checkout, and above the checkout's form. */
@Component({
  selector: 'ecommerce-widget-shopping-cart',
  imports: [BookingTimeComponent, ListFrameComponent, ListItemComponent, NumberControlComponent, TranslatePipe],
  templateUrl: './ecommerce-widget-shopping-cart.component.html',
})
export class EcommerceWidgetShoppingCartComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly cart = inject(ShoppingCartService);

  readonly shop = input.required<Shop>();
  /** Offers the way on, and to the articles themselves. */
  readonly showCheckout = input(false);
  /** An order is on its way. */
  readonly disabled = input(false);
  readonly onArticleSelected = output<ShoppingCartArticle>();
  readonly onCheckout = output<void>();

  private readonly lines = computed(() => this.cart.getArticles(this.shop()));
  protected readonly notes = this.cart.notes;
  private readonly check = loaded(this.shop, (shop) => this.cart.check(shop));
  /** An empty cart is empty, whatever the shop answers. */
  protected readonly reading: Reading = { ...this.check, hasFailed: signal(false) };
  /** The stored lines, once the shop has been asked what it still offers, or could not be asked. */
  readonly articles = computed(() =>
    this.check.value() !== undefined || this.check.hasFailed() ? sortBy(this.lines(), 'name') : [],
  );
  readonly sum = computed(() => totalPrice(this.articles()));
  readonly hasPhysicalArticles = computed(() =>
    this.articles().some(({ articleType }) => articleType === ArticleType.Physical),
  );

  protected readonly types = ArticleType;
  protected readonly priceText = priceText;
  protected readonly pictureOf = pictureOf;

  constructor() {
    afterRenderEffect(() => {
      if (this.notes().size) this.host.querySelector('list-item.error')?.scrollIntoView({ block: 'center' });
    });
  }

  protected removeArticle(line: ShoppingCartArticle): void {
    this.cart.removeArticle(this.shop(), line);
  }
  protected changeQuantity(line: ShoppingCartArticle, { value }: NumberControlComponent<number>): void {
    const quantity = Math.trunc(value() ?? NaN);
    if (quantity === 0) this.removeArticle(line);
    else if (quantity > 0) this.cart.changeQuantity(this.shop(), line, quantity);
    value.set(quantity > 0 ? quantity : line.quantity);
  }
}
