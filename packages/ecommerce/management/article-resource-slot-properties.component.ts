import { Component, computed, inject, input } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ArticleResourceSlot } from '@velko/records/booking';
import { addHours } from 'date-fns';
import { hoursOf } from '../shared/booking-times';
import { ArticleResourceSlotService } from '../shared/article-resource-slot.service';
import { ResourceSlotService } from '../shared/resource-slot.service';
import { ArticleResourceDetailComponent } from './article-resource-detail.component';
import { withNewBookings } from './booked-meanwhile';

/** One time at which an article is booked: a new one is made together with its connection. */
@Component({
  selector: 'article-resource-slot-properties',
  imports: [
    DateTimeControlComponent,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    RecordDatesComponent,
    SavePaneComponent,
  ],
  templateUrl: './article-resource-slot-properties.component.html',
})
export class ArticleResourceSlotPropertiesComponent {
  private readonly detail = inject(ArticleResourceDetailComponent);
  private readonly links = inject(ArticleResourceSlotService);
  private readonly slots = inject(ResourceSlotService);
  private readonly toList = backToList();
  protected readonly area = inject(AppletArea);

  /** From the address; "create" for a new one, which may be told its start: "…/create;date=2027-01-18T10:00". */
  readonly articleResourceSlotGuid = input.required<string>();
  readonly date = input<string>();
  private readonly list = () => `${this.detail.articleResource.url()}/articleResourceSlots`;
  protected readonly link = opened(
    { url: this.list, get: (guid) => this.links.getArticleResourceSlot(guid, 'ResourceSlot') },
    this.articleResourceSlotGuid,
    (): Partial<ArticleResourceSlot> => ({ articleResourceSlotId: 0 }),
  );
  /** It begins now, and is no event yet: its end is to be chosen. */
  private readonly begun = computed(() => {
    const date = this.date();
    const start = date ? new Date(date) : new Date();
    return [start, date ? addHours(start, 1) : start].map((moment) => moment.toISOString()) as [string, string];
  });

  protected readonly form = savedForm({
    record: this.articleResourceSlotGuid,
    stored: () => {
      const slot = this.link.record()?.resourceSlot;
      const [startDate, endDate] = slot ? [slot.startDate, slot.endDate] : this.begun();
      return {
        startDate: startDate as string | null,
        endDate: endDate as string | null,
        capacity: slot?.capacity ?? 0,
        reservations: slot?.reservations ?? 0,
      };
    },
    rules: (slot) => {
      required(slot.startDate);
      required(slot.endDate);
    },
    save: async (values, changes) => {
      const { articleResourceId, resourceId } = this.detail.articleResource.record();
      const { articleResourceSlotId, articleResourceSlotGuid, resourceSlot } = this.link.record();
      if (!articleResourceSlotGuid || !resourceSlot) {
        await this.links.postArticleResourceSlot({ articleResourceId, resourceSlot: { resourceId, ...values } });
        this.link.value.set({ ...this.link.record(), resourceSlot: { ...resourceSlot!, ...(values as object) } });
        return;
      }
      const { resourceSlotId, resourceSlotGuid } = resourceSlot;
      const slot = { resourceSlotId, resourceSlotGuid, resourceId, ...changes };
      if (slot.reservations !== undefined) {
        slot.reservations = await withNewBookings(slot.reservations, resourceSlot, this.slots);
      }
      const body = { articleResourceSlotId, articleResourceSlotGuid, articleResourceId, resourceSlot: slot };
      await this.links.putArticleResourceSlot(body);
      this.link.value.set({ ...this.link.record(), resourceSlot: { ...resourceSlot, ...(slot as object) } });
    },
    success: () =>
      this.link.isNew()
        ? 'resource-slot-properties.component.ts.The resource slot has been created'
        : 'resource-slot-properties.component.ts.The resource slot has been saved',
    saved: () => this.toList(this.list()),
  });

  constructor() {
    breadCrumbs(() => {
      if (this.link.isNew())
        return [{ name: 'article-resource-slot-properties.component.ts.New article resource slot' }];
      const slot = this.link.value()?.resourceSlot;
      return slot ? [{ name: `${new Date(slot.startDate).toLocaleDateString('sv')} ${hoursOf(slot)}` }] : [];
    });
  }
}
