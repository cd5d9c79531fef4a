import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { ArticleType } from '@velko/records/shop';
import { OpenArticleComponent } from './open-article.component';
import { OpenShopComponent } from './open-shop.component';

const PROPERTIES = { path: 'properties', name: 'article-detail.component.html.Properties', icon: 'fa-bars' };
const CONNECTIONS = {
  path: 'articleResources',
  name: 'article-detail.component.html.Resource connections',
  icon: 'fa-database',
};

/** One article, and what a service is booked on. */
@Component({
  selector: 'article-detail',
  imports: [RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame
      [tabs]="tabs()"
      [url]="open.article.url()"
      [active]="active()"
      [back]="{ url: shop.url() + '/articles', name: 'shop-detail.component.html.Articles' }"
    >
      <router-outlet />
    </tab-frame>
  `,
})
export class ArticleDetailComponent {
  protected readonly open = inject(OpenArticleComponent);
  protected readonly shop = inject(OpenShopComponent).shop;
  protected readonly active = openSegment(this.open.article.url);
  protected readonly tabs = computed(() => {
    const { articleId, articleType } = this.open.article.record();
    return articleId && articleType === ArticleType.Service ? [CONNECTIONS, PROPERTIES] : [PROPERTIES];
  });

  constructor() {
    breadCrumbs(() => tabCrumb([CONNECTIONS], this.active(), this.open.article.url()));
  }
}
