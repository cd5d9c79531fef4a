import type { Contact } from './contact.ts';

/** How a holder uses a coupon up. */
export const CouponConsumptionMode = { Slider: 2, QRCode: 3, Both: 4 } as const;
export type CouponConsumptionMode = (typeof CouponConsumptionMode)[keyof typeof CouponConsumptionMode];

export interface Coupon {
  couponId: number;
  couponGuid: string;
  contactRegisterGuid: string;
  name: string;
  description?: string | null;
  /** A file's name below `filesBaseUrl`, or a whole address. */
  imageFilePath?: string | null;
  filesBaseUrl?: string | null;
  /** The first and the last day, told as their noons. */
  validStartDate?: string | null;
  validEndDate?: string | null;
  consumptionMode: CouponConsumptionMode;
  createdDate?: string;
}
/** A coupon in the hands of one contact. */
export interface ContactCoupon {
  contactCouponId: number;
  contactCouponGuid: string;
  couponId: number;
  contactId: number;
  /** The coupon's last day when the contact got it. */
  validEndDate?: string | null;
  /** It has not been used. Whether today is one of its days is told by the dates. */
  isConsumable: boolean;
  externalConsumptionQRCode?: string | null;
  coupon?: Coupon;
  contact?: Contact;
  createdDate?: string;
}
export interface ContactCouponConsumption {
  contactCouponConsumptionId: number;
  contactCouponConsumptionGuid: string;
  contactCouponId: number;
  createdDate: string;
}

const HALF_A_DAY = 12 * 60 * 60 * 1000;
/** Whether today is one of a coupon's days: its first and its last one count whole. */
export function isWithin(firstDay: string | null | undefined, lastDay: string | null | undefined, now = Date.now()) {
  if (firstDay && now < Date.parse(firstDay) - HALF_A_DAY) return false;
  return !lastDay || now < Date.parse(lastDay) + HALF_A_DAY;
}
