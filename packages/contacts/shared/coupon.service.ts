import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ContactCoupon, ContactCouponConsumption, Coupon } from '@velko/records/coupon';
import { inPascalCase } from '@velko/records/key-case';
import { type ContactsQuery, contactsQuery } from './contact.service';

interface ContactCouponsPage {
  readonly contactCoupons: ContactCoupon[];
  readonly totalItems: number;
}

/** The client of coupons, of those who hold them, and of each use. */
@Injectable({ providedIn: 'root' })
export class CouponService {
  private readonly api = inject(ApiService).at('contacts');

  getCoupons(contactRegisterGuid: string): Promise<Coupon[]> {
    return this.api.get(address`api/coupons/${contactRegisterGuid}`);
  }
  getCoupon(couponGuid: string): Promise<Coupon> {
    return this.api.get(address`api/coupons/details/${couponGuid}`);
  }
  postCoupon(coupon: object): Promise<Coupon> {
    return this.api.post('api/coupons/', inPascalCase(coupon));
  }
  putCoupon({ couponGuid, ...coupon }: Pick<Coupon, 'couponGuid'>): Promise<Coupon> {
    return this.api.put(address`api/coupons/${couponGuid}`, { ...inPascalCase(coupon), couponGuid });
  }
  deleteCoupon(couponGuid: string): Promise<void> {
    return this.api.delete(address`api/coupons/${couponGuid}`);
  }

  getContactCouponsForContact(contactGuid: string): Promise<ContactCoupon[]> {
    return this.api.get('api/contactCoupons' + query({ contactGuid, includes: 'Coupon' }));
  }
  /** Who holds a coupon. Search and rules judge the holders. */
  getFilteredContactCoupons(couponGuid: string, asked: ContactsQuery): Promise<ContactCouponsPage> {
    const values = { includes: 'Coupon,Contact', ...contactsQuery(asked) };
    return this.api.get(address`api/contactCoupons/filtered/${couponGuid}` + query(values));
  }
  deleteContactCoupon(contactCouponGuid: string): Promise<void> {
    return this.api.delete(address`api/contactCoupons/${contactCouponGuid}`);
  }
  /** Gives the coupon to each of the contacts. */
  postContacts(couponGuid: string, contactIds: readonly number[]): Promise<void> {
    return this.api.post(address`api/contactCoupons/contacts/${couponGuid}`, contactIds);
  }

  consumeCoupon(contactCouponGuid: string): Promise<void> {
    return this.api.put(address`api/contactCoupons/consume/${contactCouponGuid}`, null);
  }
  getContactCouponConsumptions(contactCouponGuid: string): Promise<ContactCouponConsumption[]> {
    return this.api.get(address`api/contactCouponConsumptions/${contactCouponGuid}`);
  }
  deleteContactCouponConsumption(consumptionGuid: string): Promise<void> {
    return this.api.delete(address`api/contactcouponconsumptions/${consumptionGuid}`);
  }
}
