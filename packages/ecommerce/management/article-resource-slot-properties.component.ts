import { Component, computed, inject, input } from '@angular/core';
import { FormField, min } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { notBefore } from '@velko/core/forms/not-before';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ArticleResourceSlot, ResourceSlot } from '@velko/records/booking';
import { addHours } from 'date-fns';
import { hoursOf } from '../shared/booking-times';
import { ArticleResourceSlotService } from '../shared/article-resource-slot.service';
import { ResourceSlotService } from '../shared/resource-slot.service';
import { ArticleResourceDetailComponent } from './article-resource-detail.component';
import { withNewBookings } from './booked-meanwhile';

/** "2027-01-18 09:00-10:30" in every language. */
const timeOf = (slot: ResourceSlot) => `${new Date(slot.startDate).toLocaleDateString('sv')} ${hoursOf(slot)}`;

/** One time at which an article is booked: a new one is made together with its connection. */
@Component({
  selector: 'article-resource-slot-properties',
  imports: [
    DateTimeControlComponent,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    NumberControlComponent,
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
    { url: this.list, get: (guid) => this.links.get(guid, 'ResourceSlot') },
    this.articleResourceSlotGuid,
    (): Partial<ArticleResourceSlot> => ({}),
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
      notBefore(slot.endDate, slot.startDate);
      min(slot.capacity, 0);
      min(slot.reservations, 0);
    },
    save: async (values, changes) => {
      const { articleResourceId, resourceId } = this.detail.articleResource.record();
      const { articleResourceSlotId, articleResourceSlotGuid, resourceSlot: read, ...link } = this.link.record();
      const { resourceSlotId = link.resourceSlotId, resourceSlotGuid } = read ?? {};
      const slot = { resourceSlotId, resourceSlotGuid, resourceId, ...(articleResourceSlotGuid ? changes : values) };
      if (read?.resourceSlotGuid && slot.reservations !== undefined) {
        slot.reservations = await withNewBookings(slot.reservations, read, this.slots);
      }
      const resourceSlot = slot as ResourceSlot;
      const sent = { articleResourceSlotId, articleResourceSlotGuid, articleResourceId, resourceSlot };
      const stored = await this.links.save(sent);
      this.link.value.set({ ...this.link.record(), ...stored, resourceSlot: { ...read, ...resourceSlot } });
    },
    success: () =>
      this.link.isNew()
        ? 'resource-slot-properties.component.ts.The resource slot has been created'
        : 'resource-slot-properties.component.ts.The resource slot has been saved',
    saved: () => this.toList(this.list()),
  });

  constructor() {
    breadCrumbs(() =>
      recordCrumb(
        this.link,
        'article-resource-slot-properties.component.ts.New article resource slot',
        ({ resourceSlot }) => resourceSlot && timeOf(resourceSlot),
      ),
    );
  }
}
