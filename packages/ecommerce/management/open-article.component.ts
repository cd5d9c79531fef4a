import { Component, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type Article, ArticleType } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { OpenShopComponent } from './open-shop.component';

/** Reads the article of the address once for all screens below it, which inject this component. */
@Component({
  selector: 'open-article',
  imports: [LoadingStateComponent, RouterOutlet],
  template: `
    @if (article.value()) {
      <router-outlet />
    } @else {
      <loading-state text="open-article.component.html.Fetching article" [of]="article" />
    }
  `,
})
export class OpenArticleComponent {
  private readonly open = inject(OpenShopComponent);
  private readonly service = inject(ArticleService);

  /** From the address; "create" for a new article. */
  readonly articleGuid = input.required<string>();
  readonly article = opened(
    {
      url: () => `${this.open.shop.url()}/articles`,
      get: (guid) => this.service.get(guid),
      holds: ({ shopId }) => shopId === this.open.shop.record().shopId,
      missingText: 'open-article.component.ts.There is no such article',
    },
    this.articleGuid,
    (): Article => {
      const { shopId } = this.open.shop.record();
      return { articleId: 0, articleGuid: '', shopId, name: '', price: 0, articleType: ArticleType.Physical };
    },
  );

  constructor() {
    breadCrumbs(() => {
      const list = { name: 'articles-list.component.ts.Articles', url: `${this.open.shop.url()}/articles` };
      if (this.article.isNew()) return [list, { name: 'article-properties.component.ts.New article' }];
      const article = this.article.value();
      return article ? [list, { name: article.name, url: `${this.article.url()}/properties` }] : [];
    });
  }
}
