import { Component, computed, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { unlessGone } from '@velko/core/api/until-gone';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent, type SelectItem } from '@velko/core/forms/select-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ArticleResourceSlot } from '@velko/records/booking';
import { ArticleResourceSlotService } from '../shared/article-resource-slot.service';
import { ArticleResourceService } from '../shared/article-resource.service';
import { ResourceSlotService } from '../shared/resource-slot.service';
import { EcommerceResourceDetailComponent } from './resource-detail.component';

/** Through which article an event is booked, where it is one alone. */
@Component({
  selector: 'resource-slot-article-resource',
  imports: [FormField, FormFieldComponent, LoadingStateComponent, SavePaneComponent, SelectControlComponent],
  template: `
    @if (opened.value()) {
      <save-pane
        notice="resource-slot-article-resource.component.html.You are missing permission to edit this form."
        [saving]="form"
        [canEdit]="area.hasPermission('edit')"
      >
        <form-field
          label="resource-slot-article-resource.component.html.Article"
          [field]="form.fields.articleResourceId"
        >
          <select-control
            [items]="articles()"
            [isClearable]="true"
            [of]="articleResources"
            [formField]="form.fields.articleResourceId"
          />
        </form-field>
      </save-pane>
    } @else {
      <loading-state text="resource-slots-list.component.html.Fetching events" [of]="opened" />
    }
  `,
})
export class ResourceSlotArticleResourceComponent {
  private readonly articleResourceService = inject(ArticleResourceService);
  private readonly detail = inject(EcommerceResourceDetailComponent);
  private readonly links = inject(ArticleResourceSlotService);
  private readonly slots = inject(ResourceSlotService);
  private readonly toList = backToList();
  protected readonly area = inject(AppletArea);

  readonly resourceSlotGuid = input.required<string>();
  protected readonly opened = loaded(this.resourceSlotGuid, async (guid) => {
    const [{ resourceSlotId }, link] = await Promise.all([this.slots.get(guid), this.findLink(guid)]);
    return { resourceSlotId, link };
  });
  protected readonly articleResources = loaded(
    this.detail.resourceGuid,
    (guid) => this.articleResourceService.getAll(guid, 'Article,Resource'),
    [],
  );
  protected readonly articles = computed((): SelectItem[] =>
    this.articleResources.value().map(({ articleResourceId: id, article }) => ({ id, text: article?.name ?? '' })),
  );

  protected readonly form = savedForm({
    record: this.resourceSlotGuid,
    stored: () => ({ articleResourceId: this.opened.value()?.link?.articleResourceId ?? null }),
    rules: (link) => {
      required(link.articleResourceId);
    },
    save: async ({ articleResourceId }) => {
      const { resourceSlotId, link } = this.opened.value()!;
      const { articleResourceSlotId = 0, articleResourceSlotGuid } = link ?? {};
      const own = { articleResourceSlotId, articleResourceSlotGuid, resourceSlotId };
      const stored = await this.links.save({ ...own, articleResourceId });
      this.opened.value.set({ resourceSlotId, link: stored });
    },
    success: 'resource-slots-list.component.ts.The event is connected',
    saved: () => this.toList(`${this.detail.resource.url()}/resourceSlots`),
  });

  constructor() {
    breadCrumbs(() => [{ name: 'resource-slot-article-resource.component.ts.Connect' }]);
  }

  private findLink(slotGuid: string): Promise<Partial<ArticleResourceSlot> | undefined> {
    return unlessGone(this.links.findArticleResourceSlot(slotGuid));
  }
}
