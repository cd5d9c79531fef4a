import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ContactCouponService } from '../shared/contact-coupon.service';
import { ContactDetailComponent } from './contact-detail.component';
import { OpenRegisterComponent } from './open-register.component';

/** The coupons that a contact holds. New ones are made, and given, in the register. */
@Component({
  selector: 'contact-coupons-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      newText="contact-coupons-list.component.html.New coupon"
      fetchingText="contact-coupons-list.component.html.Fetching coupons"
      emptyText="contact-coupons-list.component.html.No coupons found"
      [of]="coupons"
    >
      @for (held of coupons.shown(); track held.contactCouponGuid) {
        <list-item
          icon="fa-ticket"
          deleteText="contact-coupons-list.component.html.Delete"
          [name]="held.coupon?.name ?? ''"
          [link]="detail.contact.url() + '/coupons/' + held.contactCouponGuid"
          [record]="held"
        >
          @if (coupons.viewMode() === 'rows') {
            {{ 'contact-coupons-list.component.html.Created' | translate }}:
            {{ held.coupon?.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ContactCouponsListComponent {
  private readonly register = inject(OpenRegisterComponent).register;
  protected readonly detail = inject(ContactDetailComponent);

  protected readonly coupons = recordList(this.detail.contactGuid, inject(ContactCouponService), {
    by: 'coupon.name',
    url: () => `${this.register.url()}/coupons`,
    firstTab: 'properties',
    question: 'contact-coupons-list.component.html.Do you want to delete this coupon?',
    deleted: 'coupon-contacts-list.component.ts.The coupon has been taken back',
  });
}
