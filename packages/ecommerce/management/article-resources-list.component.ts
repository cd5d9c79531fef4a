import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { ArticleResource } from '@velko/records/booking';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (articleResource of articleResources.shown(); track articleResource.articleResourceGuid) {
        <list-item
          deleteText="article-resources-list.component.html.Delete"
          [name]="articleResource.resource?.name ?? ''"
          [picture]="pictureOf(articleResource.resource)"
          [icon]="iconOf(articleResource.resource)"
          [link]="url() + '/' + articleResource.articleResourceGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteArticleResource(articleResource)"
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
  private readonly deletions = inject(DeletionService);
  private readonly open = inject(OpenArticleComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ArticleResourceService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.open.article.url()}/articleResources`;
  protected readonly pictureOf = pictureOf;
  protected readonly iconOf = resourceIcon;
  protected readonly articleResources = wholeList(
    this.open.articleGuid,
    (guid) => this.service.getArticleResources(guid, 'Resource'),
    { by: 'resource.name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create/properties`);
  }
  protected async onDeleteArticleResource({ articleResourceGuid }: ArticleResource): Promise<void> {
    await this.deletions.delete({
      question: 'article-resources-list.component.html.Do you want to delete this resource connection?',
      success: 'article-resources-list.component.ts.The resource connection has been deleted',
      request: () => this.service.deleteArticleResource(articleResourceGuid),
      list: this.articleResources,
    });
  }
}
