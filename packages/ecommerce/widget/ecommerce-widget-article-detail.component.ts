import { Component, computed, inject, input, inputBinding, output, outputBinding, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { HtmlPipe } from '@velko/core/markup/html.pipe';
import { LateComponent } from '@velko/core/widgets/late.component';
import type { BookingSelection } from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import { type Article, ArticleType, priceText, type Shop } from '@velko/records/shop';
import { typedMarkup } from '@velko/records/typed-markup';
import { ShoppingCartService } from './shopping-cart.service';

/** One article, and the way into the cart: goods with their number, a service with its time. */
@Component({
  selector: 'ecommerce-widget-article-detail',
  imports: [HtmlPipe, LateComponent, NumberControlComponent, TranslatePipe],
  templateUrl: './ecommerce-widget-article-detail.component.html',
})
export class EcommerceWidgetArticleDetailComponent {
  private readonly cart = inject(ShoppingCartService);

  readonly shop = input.required<Shop>();
  readonly selectedArticle = input.required<Article>();
  /** The article is in the cart. */
  readonly onCheckout = output<void>();

  protected readonly types = ArticleType;
  protected readonly picture = computed(() => pictureOf(this.selectedArticle()));
  /** Or square. Cut to the shape of wide ones, little would be left of what is sold. */
  protected readonly isUpright = signal(false);
  protected readonly shortDescription = computed(() => typedMarkup(this.selectedArticle().shortDescription));
  protected readonly description = computed(() => typedMarkup(this.selectedArticle().description));
  protected readonly price = computed(() => priceText(this.selectedArticle().price));

  /** Its calendar is downloaded only where something is booked. */
  protected readonly booking = {
    load: () => import('../shared/shared-ecommerce-booking.component').then((m) => m.SharedEcommerceBookingComponent),
    bindings: [
      inputBinding('selectedArticle', this.selectedArticle),
      outputBinding<BookingSelection>('onResourceSlotSelected', (selection) => this.onResourceSlotSelected(selection)),
    ],
  };

  /** Only whole things are sold. */
  protected addToCart(quantity: number): void {
    if (!(quantity >= 1)) return;
    this.cart.addArticle(this.shop(), this.selectedArticle(), { quantity: Math.floor(quantity) });
    this.onCheckout.emit();
  }
  protected onResourceSlotSelected({ resourceSlot }: BookingSelection): void {
    this.cart.addArticle(this.shop(), this.selectedArticle(), { resourceSlot });
    this.onCheckout.emit();
  }
}
