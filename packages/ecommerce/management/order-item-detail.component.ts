import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, viewChild } from '@angular/core';
import { FormField, min, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiFailure } from '@velko/core/api/api-failure';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { recordForm } from '@velko/core/panes/record-form';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { BookedSlot, BookingSelection } from '@velko/records/booking';
import type { OrderItem } from '@velko/records/order';
import { type Article, ArticleType } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { orderLine } from '../shared/order-line';
import { OrderItemService } from '../shared/order-item.service';
import { SharedEcommerceBookingComponent } from '../shared/shared-ecommerce-booking.component';
import { SlotTimePipe } from '../shared/slot-time.pipe';
import { OpenShopComponent } from './open-shop.component';
import { OrderDetailComponent } from './order-detail.component';
import { WITH_BOOKING } from './order-items-list.component';

const CONFLICT = 409;
interface Line {
  articleId: number | null;
  name: string;
  description: string;
  price: number | null;
  quantity: number;
  slot: BookedSlot | null;
}

/** One line of an order. A new one begins with its article, which says whether a time is booked with it. */
@Component({
  selector: 'order-item-detail',
  imports: [
    DatePipe,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    NumberControlComponent,
    SavePaneComponent,
    SelectControlComponent,
    SharedEcommerceBookingComponent,
    SlotTimePipe,
    TranslatePipe,
  ],
  templateUrl: './order-item-detail.component.html',
})
export class OrderItemDetailComponent {
  private readonly articleService = inject(ArticleService);
  private readonly detail = inject(OrderDetailComponent);
  private readonly service = inject(OrderItemService);
  private readonly shop = inject(OpenShopComponent);

  /** From the address; "create" for a new line. */
  readonly orderItemGuid = input.required<string>();
  protected readonly item = opened(
    {
      url: () => `${this.detail.order.url()}/orderItems`,
      get: (guid) => this.service.get(guid, WITH_BOOKING),
    },
    this.orderItemGuid,
    (): OrderItem => {
      const { orderId } = this.detail.order.record();
      return { orderItemId: 0, orderItemGuid: '', orderId, articleId: 0, name: '', quantity: 1 };
    },
  );
  private readonly booking = viewChild(SharedEcommerceBookingComponent);

  protected readonly articles = loaded(
    () => (this.item.isNew() ? this.shop.shopGuid() : undefined),
    (guid) => this.articleService.getAll(guid),
    [],
  );
  protected readonly choices = computed(() =>
    sortBy(this.articles.value(), 'name', 'asc').map((article) => ({
      id: article.articleId,
      text: this.textOf(article),
    })),
  );

  protected readonly form = recordForm(this.item, {
    stored: (): Line => {
      const { articleId, name, description, price, quantity, resourceSlot } = this.item.value() ?? {};
      return {
        articleId: articleId || null,
        name: name ?? '',
        description: description ?? '',
        price: price ?? null,
        quantity: quantity ?? 1,
        slot: resourceSlot ?? null,
      };
    },
    rules: (line) => {
      required(line.articleId);
      required(line.quantity);
      min(line.quantity, 1);
      validate(line.slot, ({ value }) => {
        if (!this.item.isNew() || !this.isService() || value()) return undefined;
        return { kind: 'slot', message: 'order-item-detail.component.ts.Choose a time' };
      });
    },
    save: (line) => this.save(line),
    created: 'order-item-detail.component.ts.The order item has been created',
    saved: 'order-item-detail.component.ts.The order item has been saved',
  });

  /** A line may have outlived its article. */
  protected readonly selectedArticle = computed((): Article | undefined => {
    if (!this.item.isNew()) return this.item.value()?.article;
    return this.articles.value().find(({ articleId }) => articleId === this.form.fields.articleId().value());
  });
  protected readonly isService = computed(() => this.selectedArticle()?.articleType === ArticleType.Service);

  constructor() {
    breadCrumbs(() => recordCrumb(this.item, 'order-item-detail.component.ts.New order item', ({ name }) => name));
  }

  /** "A-12 Lamp" */
  protected textOf({ articleNumber, name }: Article): string {
    return [articleNumber, name].filter(Boolean).join(' ');
  }
  /** The line begins as its article is. */
  protected onChangeArticle(articleId: number | null): void {
    const article = this.articles.value().find((each) => each.articleId === articleId);
    this.form.fields().value.update((line) => ({
      ...line,
      articleId,
      name: article?.name ?? '',
      description: article?.description ?? '',
      price: article?.price ?? null,
      quantity: 1,
      slot: null,
    }));
  }
  protected onResourceSlotSelected({ resourceSlot }: BookingSelection): void {
    this.form.fields.slot().value.set(resourceSlot);
  }

  private async save({ articleId, price, slot, ...line }: Line): Promise<Partial<OrderItem>> {
    const { orderItemId, orderItemGuid } = this.item.record();
    const { orderId, name: customer } = this.detail.order.record();
    const sent = orderLine({ ...line, articleId: articleId!, resourceSlot: slot }, customer);
    try {
      const stored = await this.service.save({ ...sent, orderItemId, orderItemGuid, orderId, price });
      if (orderItemGuid) this.item.reload(); // a free time has become a slot
      this.detail.order.reload();
      return { ...stored, resourceSlot: slot };
    } catch (failure) {
      const isFull = failure instanceof ApiFailure && failure.status === CONFLICT;
      throw isFull ? new Error('order-item-detail.component.ts.This time is fully booked') : failure;
    } finally {
      this.booking()?.reload();
    }
  }
}
