import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { pictureOf } from '@velko/records/file-address';
import { type Article, ArticleType, priceText, type Shop } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { ShoppingCartService } from './shopping-cart.service';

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

  /** Begins anew with the whole list. */
  refresh(): void {
    this.articles.search.set('');
    this.articles.reload();
  }

  protected readonly priceText = priceText;
  protected readonly pictureOf = pictureOf;
  protected isService({ articleType }: Article): boolean {
    return articleType === ArticleType.Service;
  }
}
