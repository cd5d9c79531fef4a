import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { opened } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type Coupon, CouponConsumptionMode } from '@velko/records/coupon';
import { CouponService } from '../shared/coupon.service';
import { OpenRegisterComponent } from './open-register.component';

const PROPERTIES = { path: 'properties', name: 'coupon-detail.component.html.Properties', icon: 'fa-bars' };
const CONTACTS = { path: 'contacts', name: 'coupon-detail.component.html.Contacts', icon: 'fa-user-circle-o' };

/** One coupon, read once for its tabs, which inject this component. */
@Component({
  selector: 'coupon-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame
      isOneStep
      [tabs]="tabs()"
      [url]="coupon.url()"
      [active]="active()"
      [back]="{ url: register.url() + '/coupons', name: 'settings.component.html.Coupons' }"
    >
      @if (coupon.value()) {
        <router-outlet />
      } @else {
        <loading-state text="coupons-list.component.html.Fetching coupons" [of]="coupon" />
      }
    </tab-frame>
  `,
})
export class CouponDetailComponent {
  private readonly service = inject(CouponService);
  protected readonly register = inject(OpenRegisterComponent).register;

  /** From the address; "create" for a new coupon. */
  readonly couponGuid = input.required<string>();
  readonly coupon = opened(
    {
      url: () => `${this.register.url()}/coupons`,
      get: (guid) => this.service.get(guid),
      holds: ({ contactRegisterGuid }) => contactRegisterGuid === this.register.record().contactRegisterGuid,
      missingText: 'coupon-detail.component.ts.There is no such coupon',
    },
    this.couponGuid,
    (): Coupon => {
      const { contactRegisterGuid } = this.register.record();
      const consumptionMode = CouponConsumptionMode.Slider;
      return { couponId: 0, couponGuid: '', contactRegisterGuid, name: '', consumptionMode };
    },
  );
  protected readonly active = openSegment(this.coupon.url);
  protected readonly tabs = computed(() => (this.coupon.isNew() ? [PROPERTIES] : [PROPERTIES, CONTACTS]));

  constructor() {
    breadCrumbs(() => {
      const list = { name: 'settings.component.html.Coupons', url: `${this.register.url()}/coupons` };
      if (this.coupon.isNew()) return [list, { name: 'coupon-detail.component.ts.New coupon' }];
      const coupon = this.coupon.value();
      const crumb = coupon && { name: coupon.name, url: `${this.coupon.url()}/properties` };
      return crumb ? [list, crumb, ...tabCrumb([CONTACTS], this.active(), this.coupon.url())] : [];
    });
  }
}
