import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded, type Reading } from '@velko/core/lists/loaded';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { ArticleResourceType } from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import { type Article, ArticleType, priceText, type Shop, totalPrice } from '@velko/records/shop';
import { ArticleResourceSlotService } from '../shared/article-resource-slot.service';
import { ArticleService } from '../shared/article.service';
import { BookingTimeComponent } from '../shared/booking-time.component';
import { bookingEvent } from '../shared/booking-times';
import { changesSince, type FullSlots, type LineNotes, linesWithout } from './line-notes';
import { type PlannedTime, type ShoppingCartArticle, ShoppingCartService } from './shopping-cart.service';

/** How far ahead shops are asked for a time that they may have moved: two years. */
const FAR = 2 * 365 * 24 * 3600_000;

/** What is in a shop's cart: by itself with the way to the checkout, and above the checkout's form. */
@Component({
  selector: 'ecommerce-widget-shopping-cart',
  imports: [BookingTimeComponent, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './ecommerce-widget-shopping-cart.component.html',
})
export class EcommerceWidgetShoppingCartComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly service = inject(ArticleService);
  private readonly slots = inject(ArticleResourceSlotService);
  private readonly cart = inject(ShoppingCartService);

  readonly shop = input.required<Shop>();
  /** Offers the way on, and to the articles themselves. */
  readonly showCheckout = input(false);
  /** An order is on its way. */
  readonly disabled = input(false);
  readonly onArticleSelected = output<ShoppingCartArticle>();
  readonly onCheckout = output<void>();

  private readonly lines = computed(() => this.cart.getArticles(this.shop()));
  /** After a change in the cart nobody knows what an order would meet. */
  protected readonly notes = linkedSignal<unknown, LineNotes>({ source: this.lines, computation: () => new Map() });
  private readonly check = loaded(this.shop, async (shop) => {
    const articles = await this.service.getAll(shop.shopGuid, 'ArticleResources.Resource');
    const times = await this.readTimes(shop, articles);
    const seen = this.cart.getArticles(shop);
    this.cart.checkArticles(shop, articles, times);
    this.notes.set(changesSince(seen, this.cart.getArticles(shop)));
    return true;
  });
  /** An empty cart is empty, whatever the shop answers. */
  protected readonly reading: Reading = { ...this.check, hasFailed: signal(false) };
  /** The stored lines, once the shop has been asked what it still offers, or could not be asked. */
  readonly articles = computed(() =>
    this.check.value() || this.check.hasFailed() ? sortBy(this.lines(), 'name') : [],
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

  /** Asks the shop once more. Answers whether all is as the customer has seen it. */
  async checkAgain(): Promise<boolean> {
    const { length } = this.lines();
    await this.check.refresh();
    return !this.notes().size && this.lines().length === length;
  }
  /** Marks the lines that an order was refused for, and answers them. */
  markFull(slots: FullSlots): readonly ShoppingCartArticle[] {
    const full = linesWithout(slots, this.articles());
    const text = 'ecommerce-widget-shopping-cart.component.html.Fully booked';
    this.notes.set(new Map(full.map(({ shoppingCartArticleId }) => [shoppingCartArticleId, text])));
    return full;
  }

  /** The planned times that the cart has booked, as the shop has them by now. */
  private async readTimes(shop: Shop, articles: readonly Article[]): Promise<PlannedTime[]> {
    const booked = this.cart.getArticles(shop).filter(({ resourceSlot }) => resourceSlot?.resourceSlotId);
    const connections = articles
      .flatMap(({ articleResources = [] }) => articleResources)
      .filter(({ type }) => type === ArticleResourceType.Planned)
      .filter(({ articleId, resourceId }) =>
        booked.some((line) => line.articleId === articleId && line.resourceSlot!.resourceId === resourceId),
      );
    const [now, end] = [new Date(), new Date(Date.now() + FAR)];
    const answers = connections.map(async (connection) => {
      const slots = await this.slots.getResourceSlots(connection.articleResourceGuid, now, end);
      return slots.map((slot): PlannedTime => {
        const { resourceSlotId, startDate, endDate, title: name } = bookingEvent(slot, connection);
        return { resourceSlotId, startDate, endDate, name };
      });
    });
    return (await Promise.all(answers)).flat();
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
