import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { opened } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type ArticleResource, ArticleResourceType } from '@velko/records/booking';
import { ArticleResourceService } from '../shared/article-resource.service';
import { OpenArticleComponent } from './open-article.component';

const PROPERTIES = { path: 'properties', name: 'article-resource-detail.component.html.Properties', icon: 'fa-bars' };
const RULES = {
  path: 'articleResourceSlotRules',
  name: 'article-resource-detail.component.html.Calendar rules',
  icon: 'fa-calendar-minus-o',
};
const CALENDAR = { name: 'article-resource-detail.component.html.Calendar', icon: 'fa-calendar' };

/** How an article is booked on one resource; read once for its tabs, which inject this component. */
@Component({
  selector: 'article-resource-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame
      [tabs]="tabs()"
      [url]="articleResource.url()"
      [active]="active()"
      [back]="{ url: list(), name: 'article-detail.component.html.Resource connections' }"
    >
      @if (articleResource.value()) {
        <router-outlet />
      } @else {
        <loading-state
          text="article-resources-list.component.html.Fetching resource connections"
          [of]="articleResource"
        />
      }
    </tab-frame>
  `,
})
export class ArticleResourceDetailComponent {
  private readonly open = inject(OpenArticleComponent);
  private readonly service = inject(ArticleResourceService);

  /** From the address; "create" for a new one. */
  readonly articleResourceGuid = input.required<string>();
  protected readonly list = () => `${this.open.article.url()}/articleResources`;
  readonly articleResource = opened(
    {
      url: this.list,
      get: (guid) => this.service.get(guid, 'Article,Resource'),
      holds: ({ articleId }) => articleId === this.open.article.record().articleId,
      missingText: 'article-resource-detail.component.ts.There is no such resource connection',
    },
    this.articleResourceGuid,
    (): Partial<ArticleResource> => ({
      articleResourceId: 0,
      articleId: this.open.article.record().articleId,
    }),
  );
  /** Either times that are planned one by one, or rules for all weeks. */
  protected readonly tabs = computed(() => {
    const { type, resource } = this.articleResource.value() ?? {};
    if (this.articleResource.isNew() || !resource) return [PROPERTIES];
    const slots = { ...CALENDAR, path: `articleResourceSlots/${resource.resourceGuid}` };
    return [type === ArticleResourceType.Planned ? slots : RULES, PROPERTIES];
  });
  private readonly segment = openSegment(this.articleResource.url);
  protected readonly active = computed(
    () => this.tabs().find(({ path }) => path.split('/')[0] === this.segment())?.path ?? '',
  );

  constructor() {
    breadCrumbs(() => {
      const list = { name: 'article-detail.component.html.Resource connections', url: this.list() };
      if (this.articleResource.isNew()) {
        return [list, { name: 'article-resource-detail.component.ts.New resource connection' }];
      }
      const url = this.articleResource.url();
      const name = this.articleResource.value()?.resource?.name;
      const tabs = this.tabs().filter((tab) => tab !== PROPERTIES);
      return name ? [list, { name, url: `${url}/properties` }, ...tabCrumb(tabs, this.active(), url)] : [];
    });
  }
}
