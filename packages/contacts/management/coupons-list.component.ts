import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { CouponService } from '../shared/coupon.service';
import { OpenRegisterComponent } from './open-register.component';

/** The coupons that a register's contacts can get. */
@Component({
  selector: 'coupons-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      newText="coupons-list.component.html.New coupon"
      fetchingText="coupons-list.component.html.Fetching coupons"
      emptyText="coupons-list.component.html.No coupons found"
      [of]="coupons"
    >
      @for (coupon of coupons.shown(); track coupon.couponGuid) {
        <list-item
          icon="fa-ticket"
          deleteText="coupons-list.component.html.Delete"
          [name]="coupon.name"
          [link]="url() + '/' + coupon.couponGuid + '/properties'"
          [record]="coupon"
        >
          @if (coupons.viewMode() === 'rows') {
            {{ 'coupons-list.component.html.Created' | translate }}: {{ coupon.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class CouponsListComponent {
  private readonly open = inject(OpenRegisterComponent);

  protected readonly url = () => `${this.open.register.url()}/coupons`;
  protected readonly coupons = recordList(this.open.contactRegisterGuid, inject(CouponService), {
    by: 'name',
    url: this.url,
    firstTab: 'properties',
    question: 'coupons-list.component.html.Do you want to delete this coupon?',
    deleted: 'coupons-list.component.ts.The coupon has been deleted',
  });
}
