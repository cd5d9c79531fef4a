import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import type { Contact } from '@velko/records/contact';
import type { ContactCoupon } from '@velko/records/coupon';
import { pictureOf } from '@velko/records/file-address';
import { ContactCouponService } from '../shared/contact-coupon.service';
import { CouponUses } from './coupon-uses';

/** The coupons in the hands of a contact. */
@Component({
  selector: 'contacts-widget-coupons-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      class="coupons"
      fetchingText="contacts-widget-coupons-list.component.html.Fetching coupons"
      emptyText="contacts-widget-coupons-list.component.html.No coupons found"
      [hasSearch]="false"
      [views]="['rows']"
      [reading]="coupons"
      [isEmpty]="!shown().length"
    >
      @for (held of shown(); track held.contactCouponGuid) {
        <list-item
          icon="fa-ticket"
          [name]="held.coupon?.name ?? ''"
          [logo]="pictureOf(held.coupon)"
          [isButton]="true"
          (open)="contactCouponSelected.emit(held)"
        >
          @if (!held.isConsumable) {
            <span class="consumed">{{ 'contacts-widget-coupons-list.component.html.Consumed' | translate }}</span>
          } @else if (held.coupon?.validStartDate || held.validEndDate) {
            {{ 'contacts-widget-coupons-list.component.html.Valid' | translate }}:
            {{ held.coupon?.validStartDate | date: 'shortDate' }} - {{ held.validEndDate | date: 'shortDate' }}
          }
          <i itemActions class="fa fa-angle-right"></i>
        </list-item>
      }
    </list-frame>
  `,
})
export class ContactsWidgetCouponsListComponent {
  private readonly service = inject(ContactCouponService);
  private readonly uses = inject(CouponUses);

  readonly contact = input.required<Contact>();
  readonly contactCouponSelected = output<ContactCoupon>();

  protected readonly coupons = loaded(
    () => `${this.contact().contactGuid} ${this.uses.ended()}`,
    () => this.uses.settle(this.service.getAll(this.contact().contactGuid)),
    [],
    { keepsLast: (now, before) => now.split(' ')[0] === before.split(' ')[0] },
  );
  protected readonly shown = computed(() => sortBy(this.coupons.value(), 'coupon.name'));

  protected readonly pictureOf = pictureOf;
}
