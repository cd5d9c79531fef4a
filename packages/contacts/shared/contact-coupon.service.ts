import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { ContactCoupon } from '@velko/records/coupon';
import { type ContactsQuery, contactsQuery } from './contact.service';

interface ContactCouponsPage {
  readonly contactCoupons: ContactCoupon[];
  readonly totalItems: number;
}

/** The client of the coupons that contacts hold. */
@Injectable({ providedIn: 'root' })
export class ContactCouponService extends RecordClient<ContactCoupon, 'contactCouponGuid'> {
  constructor() {
    super({ api: 'contacts', path: 'api/contactCoupons', guid: 'contactCouponGuid' });
  }

  /** Those of a contact. */
  override getAll(contactGuid: string): Promise<ContactCoupon[]> {
    return this.api.get('api/contactCoupons' + query({ contactGuid, includes: 'Coupon' }));
  }
  /** Who holds a coupon. Search and rules judge the holders. */
  getFilteredContactCoupons(couponGuid: string, asked: ContactsQuery): Promise<ContactCouponsPage> {
    const values = { includes: 'Coupon,Contact', ...contactsQuery(asked) };
    return this.api.get(address`api/contactCoupons/filtered/${couponGuid}` + query(values));
  }
  /** Gives the coupon to each of the contacts. */
  postContacts(couponGuid: string, contactIds: readonly number[]): Promise<void> {
    return this.api.post(address`api/contactCoupons/contacts/${couponGuid}`, contactIds);
  }
  consumeCoupon(contactCouponGuid: string): Promise<void> {
    return this.api.put(address`api/contactCoupons/consume/${contactCouponGuid}`, null);
  }
}
