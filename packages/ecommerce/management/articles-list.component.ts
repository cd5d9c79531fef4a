import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { pictureOf } from '@velko/records/file-address';
import { type Article, ArticleType } from '@velko/records/shop';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (article of articles.shown(); track article.articleGuid) {
        <list-item
          deleteText="articles-list.component.html.Delete"
          [name]="article.name"
          [picture]="pictureOf(article)"
          [icon]="article.articleType === service ? 'fa-calendar' : 'fa-cube'"
          [link]="url() + '/' + article.articleGuid + '/properties'"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteArticle(article)"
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
  private readonly deletions = inject(DeletionService);
  private readonly open = inject(OpenShopComponent);
  private readonly router = inject(Router);
  private readonly requests = inject(ArticleService);
  protected readonly area = inject(AppletArea);
  protected readonly service = ArticleType.Service;
  protected readonly pictureOf = pictureOf;

  protected readonly url = () => `${this.open.shop.url()}/articles`;
  protected readonly articles = wholeList(this.open.shopGuid, (guid) => this.requests.getArticles(guid), {
    by: 'name',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create/properties`);
  }
  protected async onDeleteArticle({ articleGuid }: Article): Promise<void> {
    await this.deletions.delete({
      question: 'articles-list.component.html.Do you want to delete this article?',
      success: 'articles-list.component.ts.The article has been deleted',
      request: () => this.requests.deleteArticle(articleGuid),
      list: this.articles,
    });
  }
}
