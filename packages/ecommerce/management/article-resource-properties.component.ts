import { Component, computed, inject } from '@angular/core';
import { FormField, hidden, min } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent, type SelectItem } from '@velko/core/forms/select-control.component';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { recordForm } from '@velko/core/panes/record-form';
import { ArticleResourceType, CalendarViewType } from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import { ArticleResourceService } from '../shared/article-resource.service';
import { EcommerceResourceService } from '../shared/ecommerce-resource.service';
import { ArticleResourceDetailComponent } from './article-resource-detail.component';
import { OpenShopComponent } from './open-shop.component';
import { resourceIcon } from './resource-icon';

const TYPES = [
  { id: ArticleResourceType.Planned, text: 'article-resource-properties.component.html.Planned' },
  { id: ArticleResourceType.Dynamic, text: 'article-resource-properties.component.html.Dynamic' },
];
const VIEWS = [
  { id: CalendarViewType.Calendar, text: 'article-resource-properties.component.html.Calendar' },
  { id: CalendarViewType.List, text: 'article-resource-properties.component.html.List' },
  { id: CalendarViewType.Both, text: 'article-resource-properties.component.html.Both' },
];

/** On what an article is booked, where its times come from, and how customers see them. */
@Component({
  selector: 'article-resource-properties',
  imports: [
    ChoiceControlComponent,
    FormField,
    FormFieldComponent,
    NumberControlComponent,
    RecordDatesComponent,
    SavePaneComponent,
    SelectControlComponent,
    SwitchControlComponent,
    TranslatePipe,
  ],
  templateUrl: './article-resource-properties.component.html',
})
export class ArticleResourcePropertiesComponent {
  private readonly resourceService = inject(EcommerceResourceService);
  private readonly service = inject(ArticleResourceService);

  protected readonly articleResource = inject(ArticleResourceDetailComponent).articleResource;
  protected readonly types = TYPES;
  protected readonly views = VIEWS;
  protected readonly resources = loaded(
    inject(OpenShopComponent).shopGuid,
    (guid) => this.resourceService.getAll(guid),
    [],
  );
  protected readonly resourceItems = computed((): SelectItem[] =>
    this.resources.value().map((resource) => ({
      id: resource.resourceId,
      text: resource.name,
      picture: pictureOf(resource),
      icon: resourceIcon(resource),
    })),
  );

  protected readonly resourceHint = computed(() =>
    hasNone(this.resources)
      ? 'article-resource-properties.component.html.What can be booked is a resource. Create the first one under Resources in the shop.'
      : undefined,
  );

  protected readonly form = recordForm(this.articleResource, {
    stored: () => {
      const stored = this.articleResource.record();
      return {
        resourceId: stored.resourceId ?? null,
        type: stored.type ?? ArticleResourceType.Planned,
        duration: stored.duration ?? null,
        calendarViewType: stored.calendarViewType ?? CalendarViewType.Calendar,
        showOnlyBookable: !!stored.showOnlyBookable,
        showCalendarEventName: !!stored.showCalendarEventName,
      };
    },
    rules: (articleResource) => {
      required(articleResource.resourceId);
      // What is planned has its own length.
      hidden(articleResource.duration, {
        when: ({ valueOf }) => valueOf(articleResource.type) !== ArticleResourceType.Dynamic,
      });
      required(articleResource.duration);
      min(articleResource.duration, 0);
    },
    save: async (values) => {
      const { articleResourceId, articleResourceGuid, articleId } = this.articleResource.record();
      const resourceId = values.resourceId!;
      const own = { articleResourceId, articleResourceGuid, articleId };
      const stored = await this.service.save({ ...own, ...values, resourceId, duration: values.duration ?? 0 });
      // The list may not have been read: then it is the same resource as before.
      const resource = this.resources.value().find((each) => each.resourceId === resourceId);
      return resource ? { ...stored, resource } : stored;
    },
    created: 'article-resource-properties.component.ts.The resource connection has been created',
    saved: 'article-resource-properties.component.ts.The resource connection has been saved',
    opensAt: ({ articleResourceGuid }) => `${articleResourceGuid}/properties`,
  });

  protected readonly typeHint = computed(() =>
    this.form.fields.type().value() === ArticleResourceType.Dynamic
      ? 'article-resource-properties.component.html.Customers book any free time within the calendar rules'
      : 'article-resource-properties.component.html.Customers book the events in the calendar of the resource',
  );
}
