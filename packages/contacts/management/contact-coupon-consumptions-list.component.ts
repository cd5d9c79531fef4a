import { formatDate } from '@angular/common';
import { Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { ContactCouponConsumptionService } from '../shared/contact-coupon-consumption.service';

/** When a contact has used a coupon. Whoever comes from the coupon sees the newest first, from the contact the oldest. */
@Component({
  selector: 'contact-coupon-consumptions-list',
  imports: [ListFrameComponent, ListItemComponent],
  template: `
    <list-frame
      fetchingText="contact-coupon-consumptions-list.component.html.Fetching consumptions"
      emptyText="contact-coupon-consumptions-list.component.html.No consumptions found"
      [of]="consumptions"
    >
      @for (each of shown(); track each.consumption.contactCouponConsumptionGuid) {
        <list-item
          icon="fa-check"
          deleteText="contact-coupon-consumptions-list.component.html.Delete"
          [name]="each.date"
          [record]="each.consumption"
        />
      }
    </list-frame>
  `,
})
export class ContactCouponConsumptionsListComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly service = inject(ContactCouponConsumptionService);

  /** From the address. */
  readonly contactCouponGuid = input.required<string>();
  /** From the route. */
  readonly isNewestFirst = input(false);

  private readonly stored = recordList(this.contactCouponGuid, this.service, {
    by: 'createdDate',
    question: 'contact-coupon-consumptions-list.component.html.Do you want to delete this consumption?',
    deleted: 'contact-coupon-consumptions-list.component.ts.The consumption has been deleted',
  });
  /** Searched by the date as it is written. */
  protected readonly shown = computed(() => {
    const order = this.isNewestFirst() ? 'desc' : 'asc';
    return sortBy(this.stored.value(), 'createdDate', order)
      .map((consumption) => ({ consumption, date: this.write(consumption.createdDate) }))
      .filter(({ date }) => date.includes(this.stored.search().trim()));
  });
  protected readonly consumptions = {
    ...this.stored,
    hasNoHit: computed(() => !!this.stored.value().length && !this.shown().length),
  };

  constructor() {
    breadCrumbs(() => [{ name: 'contact-coupon-consumptions-list.component.ts.Consumptions' }]);
  }

  private write(date: string): string {
    return `${formatDate(date, 'shortDate', this.locale)} ${formatDate(date, 'shortTime', this.locale)}`;
  }
}
