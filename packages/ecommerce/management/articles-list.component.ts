import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { pictureOf } from '@velko/records/file-address';
import { ArticleType } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { OpenShopComponent } from './open-shop.component';

/** What a shop sells: goods, and services that are booked. */
@Component({
  selector: 'articles-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ArticlesList"
      newText="articles-list.component.html.New article"
      fetchingText="articles-list.component.html.Fetching articles"
      emptyText="articles-list.component.html.No articles found"
      [of]="articles"
    >
      @for (article of articles.shown(); track article.articleGuid) {
        <list-item
          deleteText="articles-list.component.html.Delete"
          [name]="article.name"
          [picture]="pictureOf(article)"
          [icon]="article.articleType === service ? 'fa-calendar' : 'fa-cube'"
          [link]="url() + '/' + article.articleGuid + '/properties'"
          [record]="article"
        >
          @if (articles.viewMode() === 'rows') {
            {{ 'articles-list.component.html.Created' | translate }}: {{ article.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ArticlesListComponent {
  private readonly open = inject(OpenShopComponent);
  protected readonly service = ArticleType.Service;
  protected readonly pictureOf = pictureOf;

  protected readonly url = () => `${this.open.shop.url()}/articles`;
  protected readonly articles = recordList(this.open.shopGuid, inject(ArticleService), {
    by: 'name',
    url: this.url,
    firstTab: 'properties',
    question: 'articles-list.component.html.Do you want to delete this article?',
    deleted: 'articles-list.component.ts.The article has been deleted',
  });
}
