import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import type { ContactCoupon } from '@velko/records/coupon';
import { CouponService } from '../shared/coupon.service';
import { ContactDetailComponent } from './contact-detail.component';
import { OpenRegisterComponent } from './open-register.component';
import { wholeList } from '@velko/core/lists/whole-list';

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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (held of coupons.shown(); track held.contactCouponGuid) {
        <list-item
          icon="fa-ticket"
          deleteText="contact-coupons-list.component.html.Delete"
          [name]="held.coupon?.name ?? ''"
          [link]="detail.url() + '/coupons/' + held.contactCouponGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteContactCoupon(held)"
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
  private readonly deletions = inject(DeletionService);
  private readonly open = inject(OpenRegisterComponent);
  private readonly router = inject(Router);
  private readonly service = inject(CouponService);
  protected readonly area = inject(AppletArea);
  protected readonly detail = inject(ContactDetailComponent);

  protected readonly coupons = wholeList(
    this.detail.contactGuid,
    (guid) => this.service.getContactCouponsForContact(guid),
    { by: 'coupon.name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.open.url()}/coupons/create/properties`);
  }
  protected async onDeleteContactCoupon({ contactCouponGuid }: ContactCoupon): Promise<void> {
    await this.deletions.delete({
      question: 'contact-coupons-list.component.html.Do you want to delete this coupon?',
      success: 'coupon-contacts-list.component.ts.The coupon has been taken back',
      request: () => this.service.deleteContactCoupon(contactCouponGuid),
      list: this.coupons,
    });
  }
}
