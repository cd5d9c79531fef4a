import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { BrowserSteps } from '@velko/core/widgets/browser-back';
import { pictureOf } from '@velko/records/file-address';
import { type Article, ArticleType, priceText, type Shop } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { ShoppingCartService } from './shopping-cart.service';

/** More than the browser draws ahead above a window. */
const ABOVE = 100;

/** What a shop sells, and the way to the cart. */
@Component({
  selector: 'ecommerce-widget-articles-list',
  imports: [ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './ecommerce-widget-articles-list.component.html',
})
export class EcommerceWidgetArticlesListComponent {
  private readonly service = inject(ArticleService);
  private readonly cart = inject(ShoppingCartService);

  readonly shop = input.required<Shop>();
  readonly onArticleSelected = output<Article>();
  readonly onShoppingCartSelected = output<boolean>();

  protected readonly articles = wholeList(
    this.shop,
    async (shop) => {
      const articles = await this.service.getAll(shop.shopGuid);
      this.cart.checkArticles(shop, articles);
      return articles;
    },
    { by: 'name' },
  );
  /** Lines count once it is known that the shop still offers them. */
  protected readonly shoppingCartArticlesCount = computed(() =>
    this.articles.isEmpty() ? 0 : this.cart.getArticles(this.shop()).length,
  );

  private readonly items = viewChildren<ListItemComponent, ElementRef<HTMLElement>>(ListItemComponent, {
    read: ElementRef,
  });
  /** The guid of the article at which the list has yet to stand. */
  private readonly sought = signal<string | undefined>(undefined);

  constructor() {
    const steps = inject(BrowserSteps);
    // A long list is drawn part by part, and the browser goes back to where the page stood with what the search had left.
    afterRenderEffect({
      read: () => {
        if (steps.isMoving()) return;
        const index = this.articles.shown().findIndex(({ articleGuid }) => articleGuid === this.sought());
        const button = this.items()[index]?.nativeElement.querySelector('button');
        if (!button) return;
        // Out of the window items have a height that is guessed: they would push it away once they are drawn.
        for (const { nativeElement } of this.items().slice(Math.max(index - ABOVE, 0), index + 1)) {
          nativeElement.style.contentVisibility = 'visible';
        }
        button.focus({ preventScroll: true });
        button.scrollIntoView({ block: 'center' });
        this.sought.set(undefined);
      },
    });
  }

  /** Begins anew with the whole list, where an article that a search had found has its place. */
  refresh(opened?: Article): void {
    if (this.articles.search()) this.sought.set(opened?.articleGuid);
    this.articles.search.set('');
    this.articles.reload();
  }

  protected readonly priceText = priceText;
  protected readonly pictureOf = pictureOf;
  protected isService({ articleType }: Article): boolean {
    return articleType === ArticleType.Service;
  }
}
