import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { Coupon } from '@velko/records/coupon';

/** The client of a register's coupons. */
@Injectable({ providedIn: 'root' })
export class CouponService extends RecordClient<Coupon, 'couponGuid'> {
  constructor() {
    super({ api: 'contacts', path: 'api/coupons', postPath: 'api/coupons/', guid: 'couponGuid' });
  }
}
