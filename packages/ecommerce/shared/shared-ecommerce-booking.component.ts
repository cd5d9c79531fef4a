import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, output, signal, ViewEncapsulation } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MONDAY, type ViewDate } from '@velko/core/calendar/calendar-period';
import { CalendarViewComponent } from '@velko/core/calendar/calendar-view.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { HtmlPipe } from '@velko/core/markup/html.pipe';
import {
  type ArticleResource,
  ArticleResourceType,
  type BookingSelection,
  CalendarViewType,
  type FreeTime,
  isOver,
  openTimes,
  type ResourceSlot,
  ResourceSlotType,
} from '@velko/records/booking';
import { pictureOf } from '@velko/records/file-address';
import type { Article } from '@velko/records/shop';
import { typedMarkup } from '@velko/records/typed-markup';
import { addWeeks, endOfWeek, isSameWeek, startOfWeek } from 'date-fns';
import { ArticleResourceSlotRuleService } from './article-resource-slot-rule.service';
import { ArticleResourceSlotService } from './article-resource-slot.service';
import { ArticleResourceService } from './article-resource.service';
import { BookingTimeComponent } from './booking-time.component';
import { type BookingEvent, bookingEvent, getHourSegments } from './booking-times';
import { SlotTimePipe } from './slot-time.pipe';

/** A list of planned times reaches as far ahead as it takes to offer so many, a year at most. */
const ENOUGH = 10;
const YEAR = 52;

/** When an article can be booked, in a week or as a list. It books nothing: its host gets what is chosen. */
@Component({
  selector: 'shared-ecommerce-booking',
  imports: [
    BookingTimeComponent,
    CalendarViewComponent,
    HtmlPipe,
    LoadingStateComponent,
    NgTemplateOutlet,
    SlotTimePipe,
    TranslatePipe,
  ],
  templateUrl: './shared-ecommerce-booking.component.html',
  styleUrl: './shared-ecommerce-booking.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class SharedEcommerceBookingComponent {
  private readonly articleResourceService = inject(ArticleResourceService);
  private readonly articleResourceSlotService = inject(ArticleResourceSlotService);
  private readonly articleResourceSlotRuleService = inject(ArticleResourceSlotRuleService);
  private readonly translate = inject(TranslateService);

  readonly selectedArticle = input.required<Article>();
  /**
   * Whoever runs the shop reads who has booked a time, and enters what has been as well: past weeks stand in the calendar.
   * Customers do neither, even if they are members.
   */
  readonly isForShop = input(false);
  readonly onResourceSlotSelected = output<BookingSelection>();

  protected readonly articleResources = loaded(
    () => this.selectedArticle().articleGuid,
    (guid) => this.articleResourceService.getAll(guid, 'Resource'),
    [],
  );
  protected readonly selected = linkedSignal<ArticleResource | undefined>(() => this.articleResources.value()[0]);
  protected readonly resource = computed(() => this.selected()?.resource);
  protected readonly view = linkedSignal<'week' | 'list'>(() =>
    this.selected()?.calendarViewType === CalendarViewType.List ? 'list' : 'week',
  );
  protected readonly hasBothViews = computed(
    () => this.isForShop() || this.selected()?.calendarViewType === CalendarViewType.Both,
  );
  protected readonly views = [
    { id: 'week', icon: 'fa-calendar', text: 'list-frame.component.html.Calendar' },
    { id: 'list', icon: 'fa-list', text: 'list-frame.component.html.Rows' },
  ] as const;
  protected readonly viewDate = signal<ViewDate>({ date: new Date() });
  private readonly monday = computed(() => startOfWeek(this.viewDate().date, MONDAY).getTime());
  protected readonly isThisWeek = computed(() => isSameWeek(this.viewDate().date, new Date(), MONDAY));

  protected readonly slots = loaded(
    () => {
      const articleResource = this.selected();
      return articleResource && { articleResource, monday: this.view() === 'week' ? this.monday() : undefined };
    },
    ({ articleResource, monday }) => this.getResourceSlots(articleResource, monday),
    undefined,
    // Another week fills the calendar that stands there.
    { keepsLast: (now, before) => !!now.monday && !!before.monday && now.articleResource === before.articleResource },
  );
  private readonly booked = this.translate.instant('ecommerce-widget-booking.component.ts.Booked') as string;
  protected readonly times = computed(() => {
    const options = { booked: this.booked, showsCustomers: this.isForShop() };
    return this.slots.value()?.map((slot) => bookingEvent(slot, this.selected()!, options));
  });
  /** The latest first. */
  protected readonly list = computed(() =>
    this.times()?.toSorted((a, b) => Date.parse(b.startDate) - Date.parse(a.startDate)),
  );
  protected readonly open = computed(() => openTimes(this.resource()));
  protected readonly hourSegments = computed(() => getHourSegments(this.slots.value() ?? []));
  /** What has a name shows its time before it. */
  protected readonly hasNames = computed(
    () => this.isPlanned(this.selected()) && !!this.times()?.some(({ name }) => name),
  );
  protected readonly hasNone = hasNone;
  protected readonly pictureOf = pictureOf;
  protected readonly description = computed(() => typedMarkup(this.resource()?.description));

  /** Somebody has taken a time, or given one back. */
  reload(): void {
    this.slots.reload();
  }
  protected selectTime({ resourceSlotId, startDate, endDate, title, isTaken }: BookingEvent): void {
    const articleResource = this.selected();
    if (isTaken || !articleResource) return;
    const { resourceId, resource } = articleResource;
    const type = ResourceSlotType.Bookable;
    const name = this.isPlanned(articleResource) ? { name: title } : {};
    this.onResourceSlotSelected.emit({
      resourceSlot: { resourceId, resourceSlotId, resource, type, ...name, startDate, endDate },
      articleResource,
    });
  }

  private isPlanned(articleResource: ArticleResource | undefined): boolean {
    return articleResource?.type === ArticleResourceType.Planned;
  }
  /** The times of a week, or of those that begin now. */
  private async getResourceSlots(
    articleResource: ArticleResource,
    monday: number | undefined,
  ): Promise<(ResourceSlot | FreeTime)[]> {
    const { articleResourceGuid, type } = articleResource;
    const service = this.isPlanned(articleResource)
      ? this.articleResourceSlotService
      : this.articleResourceSlotRuleService;
    const read = async (start: Date, end: Date) => {
      const slots: (ResourceSlot | FreeTime)[] = await service.getResourceSlots(articleResourceGuid, start, end);
      return this.isForShop() ? slots : slots.filter((slot) => !isOver(slot, type));
    };
    if (monday !== undefined) return read(new Date(monday), endOfWeek(monday, MONDAY));
    for (let weeks = 1; ; weeks = Math.min(weeks * 2, YEAR)) {
      const now = new Date();
      const slots = await read(now, addWeeks(now, weeks));
      if (!this.isPlanned(articleResource) || slots.length >= ENOUGH || weeks === YEAR) return slots;
    }
  }
}
