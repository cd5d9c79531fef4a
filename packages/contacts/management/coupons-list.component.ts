import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import type { Coupon } from '@velko/records/coupon';
import { CouponService } from '../shared/coupon.service';
import { OpenRegisterComponent } from './open-register.component';
import { wholeList } from '@velko/core/lists/whole-list';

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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (coupon of coupons.shown(); track coupon.couponGuid) {
        <list-item
          icon="fa-ticket"
          deleteText="coupons-list.component.html.Delete"
          [name]="coupon.name"
          [link]="url() + '/' + coupon.couponGuid + '/properties'"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteCoupon(coupon)"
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
  private readonly deletions = inject(DeletionService);
  private readonly open = inject(OpenRegisterComponent);
  private readonly router = inject(Router);
  private readonly service = inject(CouponService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.open.url()}/coupons`;
  protected readonly coupons = wholeList(this.open.contactRegisterGuid, (guid) => this.service.getCoupons(guid), {
    by: 'name',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create/properties`);
  }
  protected async onDeleteCoupon({ couponGuid }: Coupon): Promise<void> {
    await this.deletions.delete({
      question: 'coupons-list.component.html.Do you want to delete this coupon?',
      success: 'coupons-list.component.ts.The coupon has been deleted',
      request: () => this.service.deleteCoupon(couponGuid),
      list: this.coupons,
    });
  }
}
