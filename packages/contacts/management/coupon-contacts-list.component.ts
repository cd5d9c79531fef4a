import { DatePipe } from '@angular/common';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterMenuComponent } from '@velko/core/fields/filter-menu.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loadedPage } from '@velko/core/lists/loaded-page';
import { withActions } from '@velko/core/lists/record-list';
import { contactName } from '@velko/records/contact';
import type { ContactCoupon } from '@velko/records/coupon';
import { type FilterRule, hasSearchFields } from '@velko/records/field-filter';
import { ContactCouponService } from '../shared/contact-coupon.service';
import { AddContactsComponent } from './add-contacts.component';
import { CouponDetailComponent } from './coupon-detail.component';
import { OpenRegisterComponent } from './open-register.component';

/** Who holds a coupon, and the way to give it to others. */
@Component({
  selector: 'coupon-contacts-list',
  imports: [AddContactsComponent, DatePipe, FilterMenuComponent, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './coupon-contacts-list.component.html',
})
export class CouponContactsListComponent {
  private readonly service = inject(ContactCouponService);
  protected readonly detail = inject(CouponDetailComponent);
  protected readonly open = inject(OpenRegisterComponent);
  private readonly addition = viewChild.required(AddContactsComponent);

  protected readonly hasFilter = computed(() => hasSearchFields(this.open.fieldGroups()));
  protected readonly rules = signal<readonly FilterRule[]>([]);
  private readonly page = loadedPage(
    () => ({ guid: this.detail.couponGuid(), rules: this.rules() }),
    async ({ guid, rules }, query) => {
      const { contactCoupons, totalItems } = await this.service.getFilteredContactCoupons(guid, { rules, ...query });
      return { items: contactCoupons, totalItems };
    },
    { isFiltered: () => !!this.rules().length },
  );
  protected readonly holders = withActions(this.page, {
    question: 'coupon-contacts-list.component.html.Do you want to delete this coupon?',
    deleted: 'coupon-contacts-list.component.ts.The coupon has been taken back',
    delete: (held: ContactCoupon) => this.service.delete(held),
    onDeleted: () => this.addition().reload(),
  });

  protected nameOf({ contact }: ContactCoupon): string {
    return contact ? contactName(contact) : '';
  }
}
