import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import type { CalendarPeriod, ViewDate } from '@velko/core/calendar/calendar-period';
import type { CalendarViewEvent } from '@velko/core/calendar/drawn-events';
import { CalendarViewComponent } from '@velko/core/calendar/calendar-view.component';
import { DayHeadingComponent, groupByDay } from '@velko/core/lists/day-heading.component';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { PeriodPickerComponent } from '@velko/core/lists/period-picker.component';
import { withActions } from '@velko/core/lists/record-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { openSegment } from '@velko/core/panes/open-segment';
import { OutletPanelComponent } from '@velko/core/panes/outlet-panel.component';
import { searchBy } from '@velko/core/pipes/filter.pipe';
import { localStore } from '@velko/core/storage/browser-store';
import { type EcommerceResource, openTimes, type ResourceSlot, ResourceSlotType } from '@velko/records/booking';
import { addWeeks, endOfDay, startOfDay } from 'date-fns';
import { ArticleResourceSlotService } from '../shared/article-resource-slot.service';
import { FREE, hoursOf, TAKEN } from '../shared/booking-times';
import { ResourceSlotService } from '../shared/resource-slot.service';
import { SlotTimePipe } from '../shared/slot-time.pipe';
import { ArticleResourceDetailComponent } from './article-resource-detail.component';
import { OpenShopComponent } from './open-shop.component';
import { EcommerceResourceDetailComponent } from './resource-detail.component';

const GENERAL = '#818181';
interface SlotEvent extends CalendarViewEvent {
  readonly slot: ResourceSlot;
}

/**
 * What happens with a resource, in a calendar or by day. Opened for an article it also tells, and changes, which of these
 * times can be booked through that article.
 */
@Component({
  selector: 'resource-slots-list',
  imports: [
    CalendarViewComponent,
    DayHeadingComponent,
    ListFrameComponent,
    ListItemComponent,
    LoadingStateComponent,
    OutletPanelComponent,
    PeriodPickerComponent,
    PressOnceDirective,
    RouterLink,
    SlotTimePipe,
    TranslatePipe,
  ],
  templateUrl: './resource-slots-list.component.html',
})
export class ResourceSlotsListComponent {
  private readonly connection = inject(ArticleResourceDetailComponent, { optional: true })?.articleResource;
  private readonly connections = inject(ArticleResourceSlotService);
  private readonly detail = inject(EcommerceResourceDetailComponent, { optional: true })?.resource;
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(ResourceSlotService);
  protected readonly area = inject(AppletArea);
  protected readonly shop = inject(OpenShopComponent).shop;
  protected readonly bookable = ResourceSlotType.Bookable;

  readonly resource = computed(
    () => (this.connection?.record().resource ?? this.detail?.record()) as EcommerceResource,
  );
  protected readonly articleResourceId = computed(() => this.connection?.record().articleResourceId);
  /** Times alone, at all hours, to be connected one by one: for an address of its own. */
  readonly isPlain = input(false);
  protected readonly open = computed(() => openTimes(this.isPlain() ? undefined : this.resource()));

  /** As it was left: a calendar that showed for a moment would choose the list's period. */
  protected readonly viewMode = signal<ListViewMode>(
    localStore.getItem('ListViewMode_ResourceSlotsList') === 'list' ? 'list' : 'calendar',
  );
  protected readonly viewDate = signal<ViewDate>({ date: new Date() });
  /** One for both views: the list shows the week that the calendar has shown. */
  protected readonly period = signal<CalendarPeriod>({
    start: startOfDay(new Date()),
    end: endOfDay(addWeeks(new Date(), 2)),
  });
  protected readonly slots = loaded(
    () => {
      const [{ resourceGuid }, { start, end, drawn }] = [this.resource(), this.period()];
      // The calendar tells what it draws as soon as it is there.
      const asked = this.viewMode() === 'calendar' ? drawn : { start, end };
      return asked && { resourceGuid, ...asked };
    },
    ({ resourceGuid, start, end }) =>
      this.service.getResourceSlots(resourceGuid, this.connection && 'ArticleResourceSlots', start, end),
    [],
    { keepsLast: (now, before) => now.resourceGuid === before.resourceGuid },
  );
  protected readonly search = signal('');
  private readonly shown = computed(() => searchBy(this.slots.value(), 'name', this.search()));
  /** A calendar shows its days without events too. */
  private readonly isEmpty = computed(() => this.viewMode() !== 'calendar' && !this.slots.value().length);
  private readonly hasNoHit = computed(() => !!this.slots.value().length && !this.shown().length);
  protected readonly list = {
    ...withActions(
      { ...this.slots, search: this.search, viewMode: this.viewMode, isEmpty: this.isEmpty, hasNoHit: this.hasNoHit },
      {
        question: 'resource-slots-list.component.html.Do you want to delete this event?',
        deleted: 'resource-slots-list.component.ts.The event has been deleted',
        delete: (slot: ResourceSlot) => this.service.delete(slot),
      },
    ),
    create: () => this.onAddEvent(),
  };
  /** None behind the calendar, where nobody would see them. */
  private readonly rows = computed(() => (this.viewMode() === 'list' ? this.shown() : []));
  private readonly inView = inParts(this.rows, this.viewMode);
  protected readonly groups = computed(() => groupByDay(this.inView()));
  protected readonly events = computed(() =>
    this.shown().map((slot): SlotEvent => {
      const { resourceSlotId: id, startDate, endDate } = slot;
      const title = this.isPlain() ? hoursOf(slot) : nameOf(slot);
      return { id, startDate, endDate, title, color: this.isPlain() ? '#000000' : colorOf(slot), slot };
    }),
  );

  readonly panel = viewChild.required(OutletPanelComponent);
  private readonly segment = openSegment(() =>
    this.connection
      ? `${this.connection.url()}/articleResourceSlots${this.isPlain() ? '' : `/${this.resource().resourceGuid}`}`
      : `${this.detail!.url()}/resourceSlots`,
  );
  protected readonly isNewSlot = computed(() => this.segment().includes('create'));
  /** Where a new event begins: the time in the calendar that was pressed last. */
  readonly newStart = signal<Date | undefined>(undefined);

  protected readonly colorOf = colorOf;
  protected readonly nameOf = nameOf;
  protected async onAddEvent(start?: Date): Promise<void> {
    if (start) this.newStart.set(start);
    await this.panel().open('create');
  }
  protected async onSelectResourceSlot({ resourceSlotGuid }: ResourceSlot): Promise<void> {
    await this.panel().open(resourceSlotGuid);
  }

  /** Sends the times alone: customers may have booked since the event was read. */
  protected async onEventEdited({ slot, startDate, endDate }: SlotEvent): Promise<void> {
    const moved = { resourceSlotGuid: slot.resourceSlotGuid, startDate, endDate };
    const isMoved = await this.notifications.report(this.service.put(moved));
    // A refused one goes back to where it was.
    this.slots.value.update((slots) =>
      slots.map((each) => (isMoved && each.resourceSlotGuid === moved.resourceSlotGuid ? { ...each, ...moved } : each)),
    );
    if (isMoved) this.slots.reload();
  }

  protected connectionOf({ articleResourceSlots }: ResourceSlot) {
    return articleResourceSlots?.find(({ articleResourceId }) => articleResourceId === this.articleResourceId());
  }
  protected async onToggleConnection(slot: ResourceSlot): Promise<void> {
    const { resourceSlotId } = slot;
    const connected = this.connectionOf(slot);
    const change = connected
      ? this.connections.delete(connected)
      : this.connections.post({
          articleResourceSlotId: 0,
          resourceSlotId,
          articleResourceId: this.articleResourceId(),
        });
    const success = connected
      ? 'resource-slots-list.component.ts.The event is disconnected'
      : 'resource-slots-list.component.ts.The event is connected';
    if (await this.notifications.report(change, success)) this.slots.reload();
  }
}

/** What was made together with its connection has no name. */
const nameOf = (slot: ResourceSlot): string => slot.name || hoursOf(slot);
/** To the owner a bookable event without a capacity is still free. */
function colorOf({ type, capacity, reservations }: ResourceSlot): string {
  if (type === ResourceSlotType.General) return GENERAL;
  return capacity > reservations || !capacity ? FREE : TAKEN;
}
