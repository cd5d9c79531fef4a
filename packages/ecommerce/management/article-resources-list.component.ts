import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { pictureOf } from '@velko/records/file-address';
import { ArticleResourceService } from '../shared/article-resource.service';
import { OpenArticleComponent } from './open-article.component';
import { resourceIcon } from './resource-icon';

/** What a service is booked on: boats, rooms, people. */
@Component({
  selector: 'article-resources-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ArticleResourcesList"
      newText="article-resources-list.component.html.New resource connection"
      fetchingText="article-resources-list.component.html.Fetching resource connections"
      emptyText="article-resources-list.component.html.No resource connections found"
      [of]="articleResources"
    >
      @for (articleResource of articleResources.shown(); track articleResource.articleResourceGuid) {
        <list-item
          deleteText="article-resources-list.component.html.Delete"
          [name]="articleResource.resource?.name ?? ''"
          [picture]="pictureOf(articleResource.resource)"
          [icon]="iconOf(articleResource.resource)"
          [link]="url() + '/' + articleResource.articleResourceGuid"
          [record]="articleResource"
        >
          @if (articleResources.viewMode() === 'rows') {
            {{ 'article-resources-list.component.html.Created' | translate }}:
            {{ articleResource.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ArticleResourcesListComponent {
  private readonly open = inject(OpenArticleComponent);

  protected readonly url = () => `${this.open.article.url()}/articleResources`;
  protected readonly pictureOf = pictureOf;
  protected readonly iconOf = resourceIcon;
  protected readonly articleResources = recordList(this.open.articleGuid, inject(ArticleResourceService), {
    by: 'resource.name',
    includes: 'Resource',
    url: this.url,
    firstTab: 'properties',
    question: 'article-resources-list.component.html.Do you want to delete this resource connection?',
    deleted: 'article-resources-list.component.ts.The resource connection has been deleted',
  });
}
