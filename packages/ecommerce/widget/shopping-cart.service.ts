import { DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { localStore } from '@velko/core/storage/browser-store';
import { TranslationService } from '@velko/core/translation/translation.service';
import { ArticleResourceType, type BookedSlot, isOver } from '@velko/records/booking';
import { type Article, ArticleType, type Shop } from '@velko/records/shop';
import { ArticleResourceSlotService } from '../shared/article-resource-slot.service';
import { ArticleService } from '../shared/article.service';
import { bookingEvent } from '../shared/booking-times';
import { changesSince, type LineNotes } from './line-notes';

/** A line of the cart: the article as it was when it was put there. */
export interface ShoppingCartArticle extends Article {
  /** Tells apart two bookings of one article. */
  shoppingCartArticleId: number;
  quantity: number;
  /** The booked time of a service. */
  resourceSlot?: BookedSlot;
}
/** A bookable time as it is by now. */
export type PlannedTime = Pick<BookedSlot, 'resourceSlotId' | 'name' | 'startDate' | 'endDate'>;
type CartOf = Pick<Shop, 'shopId'>;
const KEY = 'ShoppingCart_';
const keyOf = ({ shopId }: CartOf) => KEY + shopId;
/** How far ahead shops are asked for a time that they may have moved: two years. */
const FAR = 2 * 365 * 24 * 3600_000;

/** Each shop's cart, kept in the browser. Whatever shows one follows its changes, also those of another tab. */
@Injectable({ providedIn: 'root' })
export class ShoppingCartService {
  private readonly articles = inject(ArticleService);
  private readonly notifications = inject(NotificationService);
  private readonly slots = inject(ArticleResourceSlotService);
  private readonly translation = inject(TranslationService);
  private readonly changes = signal(0);
  /** What customers have to know before they order. After a change in a cart nobody knows what an order would meet. */
  readonly notes = linkedSignal<unknown, LineNotes>({ source: this.changes, computation: () => new Map() });

  constructor() {
    // Without a key everything has been taken away.
    const onStored = ({ key }: StorageEvent) => {
      if (!key || key.startsWith(KEY)) this.changes.update((count) => count + 1);
    };
    addEventListener('storage', onStored);
    inject(DestroyRef).onDestroy(() => removeEventListener('storage', onStored));
  }

  getArticles(shop: CartOf): ShoppingCartArticle[] {
    this.changes();
    const linesOf = (lines: ShoppingCartArticle[]) => lines.filter(({ articleId }) => articleId);
    return localStore.read(keyOf(shop), linesOf) ?? [];
  }
  putArticles(shop: CartOf, lines: readonly ShoppingCartArticle[]): void {
    localStore.setItem(keyOf(shop), JSON.stringify(lines));
    this.changes.update((count) => count + 1);
  }

  /** Goods have one line, whose quantity grows. Each booking is a line of its own. */
  addArticle(shop: CartOf, article: Article, { quantity = 1, resourceSlot }: Partial<ShoppingCartArticle> = {}): void {
    const lines = this.getArticles(shop);
    const same = lines.find(({ articleId }) => articleId === article.articleId);
    if (same && article.articleType === ArticleType.Physical) {
      this.changeQuantity(shop, article, same.quantity + quantity);
    } else {
      this.putArticles(shop, [...lines, { ...article, shoppingCartArticleId: Math.random(), quantity, resourceSlot }]);
    }
  }
  removeArticle(shop: CartOf, { shoppingCartArticleId }: Pick<ShoppingCartArticle, 'shoppingCartArticleId'>): void {
    const lines = this.getArticles(shop);
    const left = lines.filter((line) => line.shoppingCartArticleId !== shoppingCartArticleId);
    if (left.length < lines.length) this.putArticles(shop, left);
  }
  changeQuantity(shop: CartOf, { articleId }: Pick<Article, 'articleId'>, quantity: number): void {
    const lines = this.getArticles(shop);
    this.putArticles(
      shop,
      lines.map((line) => (line.articleId === articleId ? { ...line, quantity } : line)),
    );
  }
  /** Takes out what was ordered. What its customer has put there since stays. */
  clear(shop: CartOf, ordered: readonly ShoppingCartArticle[]): void {
    const quantities = new Map(ordered.map((line) => [line.shoppingCartArticleId, line.quantity]));
    const lines = this.getArticles(shop).map((line) => {
      return { ...line, quantity: line.quantity - (quantities.get(line.shoppingCartArticleId) ?? 0) };
    });
    this.putArticles(
      shop,
      lines.filter(({ quantity }) => quantity > 0),
    );
  }

  /** Asks the shop what it offers by now, and takes that over. Answers whether all is as its customer has seen it. */
  async check(shop: Shop): Promise<boolean> {
    const { length } = this.getArticles(shop);
    const articles = await this.articles.getAll(shop.shopGuid, 'ArticleResources.Resource');
    const times = await this.readTimes(shop, articles);
    const seen = this.getArticles(shop);
    this.checkArticles(shop, articles, times);
    const lines = this.getArticles(shop);
    const notes = changesSince(seen, lines);
    this.notes.set(notes);
    return !notes.size && lines.length === length;
  }
  /** The planned times that the cart has booked, as the shop has them by now. */
  private async readTimes(shop: Shop, articles: readonly Article[]): Promise<PlannedTime[]> {
    const booked = this.getArticles(shop).filter(({ resourceSlot }) => resourceSlot?.resourceSlotId);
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

  /**
   * Takes out what the shop no longer offers, and says so; takes over its prices and the times that it has moved: nobody confirms
   * another sum than is charged, or another hour than is booked. Bookings are judged only by articles that come with their
   * resources.
   */
  checkArticles(shop: CartOf, articles: readonly Article[], times: readonly PlannedTime[] = []): void {
    const lines = this.getArticles(shop);
    const checked = lines.flatMap((line): ShoppingCartArticle[] => {
      const article = articles.find(({ articleId }) => articleId === line.articleId);
      if (!article) return [];
      const { resourceSlot: slot } = line;
      const now = { ...line, price: article.price };
      if (!slot || !article.articleResources) return [now];
      const connection = article.articleResources.find(({ resourceId }) => resourceId === slot.resourceId);
      if (!connection) return [];
      const time = times.find(({ resourceSlotId }) => resourceSlotId === slot.resourceSlotId);
      const resourceSlot = { ...slot, ...time, resource: connection.resource };
      return isOver(resourceSlot, connection.type) ? [] : [{ ...now, resourceSlot }];
    });
    this.putArticles(shop, checked);
    const left = new Set(checked.map(({ shoppingCartArticleId }) => shoppingCartArticleId));
    const gone = lines.filter(({ shoppingCartArticleId }) => !left.has(shoppingCartArticleId));
    if (gone.length) void this.tellOf(gone);
  }
  private async tellOf(gone: readonly ShoppingCartArticle[]): Promise<void> {
    const articles = [...new Set(gone.map(({ name }) => name))].join(', ');
    const text = 'shopping-cart.service.ts.No longer offered, and taken out of your cart: {{articles}}';
    this.notifications.toastrError(await this.translation.get(text, { articles }));
  }
}
