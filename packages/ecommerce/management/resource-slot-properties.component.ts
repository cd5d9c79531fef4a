import { Component, computed, inject, input, signal } from '@angular/core';
import { FormField, min } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { keepLength } from '@velko/core/forms/keep-length';
import { notBefore } from '@velko/core/forms/not-before';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent, type SelectItem } from '@velko/core/forms/select-control.component';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ArticleResourceType, type ResourceSlot, ResourceSlotType } from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import { addHours } from 'date-fns';
import { ArticleResourceService } from '../shared/article-resource.service';
import { ResourceSlotService } from '../shared/resource-slot.service';
import { withNewBookings } from './booked-meanwhile';
import { ResourceSlotsListComponent } from './resource-slots-list.component';

const TYPES = [
  { id: ResourceSlotType.General, text: 'resource-slot-properties.component.html.General' },
  { id: ResourceSlotType.Bookable, text: 'resource-slot-properties.component.html.Bookable' },
];

const WITH_ARTICLES =
  'ArticleResourceSlots,ArticleResourceSlots.ArticleResource,ArticleResourceSlots.ArticleResource.Article';

/** One event or bookable time of a resource, and the articles through which it is booked. */
@Component({
  selector: 'resource-slot-properties',
  imports: [
    ChoiceControlComponent,
    DateTimeControlComponent,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    NumberControlComponent,
    RecordDatesComponent,
    SavePaneComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './resource-slot-properties.component.html',
})
export class ResourceSlotPropertiesComponent {
  private readonly articleResourceService = inject(ArticleResourceService);
  private readonly deletions = inject(DeletionService);
  private readonly list = inject(ResourceSlotsListComponent);
  private readonly service = inject(ResourceSlotService);
  protected readonly area = inject(AppletArea);

  /** From the address; "create" for a new one. */
  readonly resourceSlotGuid = input.required<string>();
  protected readonly slot = opened(
    { url: () => '', get: (guid) => this.service.get(guid, WITH_ARTICLES) },
    this.resourceSlotGuid,
    (): Partial<ResourceSlot> => {
      const start = this.list.newStart() ?? new Date();
      const [startDate, endDate] = [start, addHours(start, 1)].map((date) => date.toISOString());
      return { type: ResourceSlotType.General, startDate, endDate };
    },
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.slot.isNew() ? 'create' : 'edit'));
  protected readonly types = TYPES;
  protected readonly articleResources = loaded(
    () => this.list.resource().resourceGuid,
    (guid) => this.articleResourceService.getAll(guid, 'Article,Resource'),
    [],
  );
  /** Its own have their names even while the resource's others are not there. */
  protected readonly articles = computed((): SelectItem[] => {
    const own = this.slot.value()?.articleResourceSlots?.flatMap(({ articleResource }) => articleResource ?? []) ?? [];
    const all = new Map([...own, ...this.articleResources.value()].map((each) => [each.articleResourceId, each]));
    return [...all].map(([id, { article }]) => ({ id, text: article?.name ?? '', picture: pictureOf(article) }));
  });

  protected readonly form = savedForm({
    record: this.resourceSlotGuid,
    stored: () => {
      const slot = this.slot.record() ?? {};
      return {
        type: slot.type ?? ResourceSlotType.General,
        name: slot.name ?? '',
        description: slot.description ?? '',
        startDate: slot.startDate ?? null,
        endDate: slot.endDate ?? null,
        capacity: slot.capacity ?? 0,
        reservations: slot.reservations ?? 0,
        articleResourceIds: slot.articleResourceSlots?.map(({ articleResourceId }) => articleResourceId) ?? [],
      };
    },
    rules: (slot) => {
      required(slot.name);
      required(slot.startDate);
      required(slot.endDate);
      notBefore(slot.endDate, slot.startDate);
      required(slot.capacity);
      required(slot.reservations);
      min(slot.capacity, 0);
      min(slot.reservations, 0);
    },
    save: async (values, changes) => {
      const { resourceSlotId = 0, resourceSlotGuid, reservations = 0 } = this.slot.record();
      const { resourceId } = this.list.resource();
      const { articleResourceIds, ...slot } = resourceSlotGuid ? changes : { resourceSlotId, resourceId, ...values };
      if (resourceSlotGuid && slot.reservations !== undefined && values.type === ResourceSlotType.Bookable) {
        const read = { resourceSlotGuid, reservations };
        slot.reservations = await withNewBookings(slot.reservations, read, this.service);
      }
      const links = articleResourceIds?.map((articleResourceId) => ({ articleResourceId, resourceSlotId }));
      const sent = { ...slot, ...(links && { articleResourceSlots: links }), resourceSlotGuid };
      const stored = await this.service.save(sent);
      this.slot.value.set({ ...this.slot.record(), ...stored });
    },
    success: () =>
      this.slot.isNew()
        ? 'resource-slot-properties.component.ts.The resource slot has been created'
        : 'resource-slot-properties.component.ts.The resource slot has been saved',
    saved: () => this.list.panel().close(),
  });
  protected readonly isBookable = computed(() => this.form.fields.type().value() === ResourceSlotType.Bookable);
  protected readonly hasNoArticles = computed(() => hasNone(this.articleResources));
  protected readonly articlesHint = computed(() => {
    if (!this.isBookable()) return undefined;
    const ids = this.form.fields.articleResourceIds().value();
    const chosen = this.articleResources.value().filter(({ articleResourceId }) => ids.includes(articleResourceId));
    if (chosen.length && chosen.every(({ type }) => type === ArticleResourceType.Dynamic)) {
      return 'resource-slot-properties.component.html.Nobody can book this through an article with dynamic events: it offers free times alone. Connect one with planned events.';
    }
    if (ids.length) return undefined;
    return this.hasNoArticles()
      ? 'resource-slot-properties.component.html.Customers book it through an article. Connect one to this resource first, under Articles in the shop.'
      : 'resource-slot-properties.component.html.Choose the articles through which customers book it';
  });
  protected readonly isDeleting = signal(false);

  constructor() {
    keepLength(
      () => this.form.fields.startDate(),
      () => this.form.fields.endDate(),
    );
  }

  /** Nobody books a general event: no number may be wrong, or missing, out of sight. */
  protected onTypeChange(type: unknown): void {
    if (type !== ResourceSlotType.General) return;
    for (const field of [this.form.fields.capacity, this.form.fields.reservations]) field().value.set(0);
  }

  protected async deleteResourceSlot(): Promise<void> {
    this.isDeleting.set(true);
    const isGone = await this.deletions.delete({
      question: 'resource-slot-properties.component.html.Do you want to delete this event?',
      success: 'resource-slot-properties.component.ts.The event has been deleted',
      request: () => this.service.delete({ resourceSlotGuid: this.resourceSlotGuid() }),
    });
    this.isDeleting.set(false);
    if (isGone) await this.list.panel().close();
  }
}
