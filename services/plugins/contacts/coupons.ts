import { isWithin } from '../../../records/coupon.ts';
import { insidePlugin } from '../../backend/rights.ts';
import type { Records } from '../../engine/records.ts';
import {
  type Call,
  FILES,
  one,
  Refusal,
  requireName,
  requirePeriod,
  type Resource,
  signedIn,
  uploadedName,
} from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { accessTo, guardCoupons } from './contact-access.ts';
import { found, sorted } from './contact-search.ts';

const isEntrusted = insidePlugin('contacts');
const holderOf = ({ contactId }: Json, api: Records): Json => {
  const contact = api.get('contacts', contactId);
  if (!contact) throw new Refusal(404);
  return contact;
};
const registerOf = (coupon: Json, api: Records): Json => {
  const register = api.parentOf('coupons', coupon);
  if (!register) throw new Refusal(404);
  return register;
};
const holdersOf = ({ couponId }: Json, api: Records): unknown[] =>
  api.where('contactcoupons', 'couponId', couponId).map(({ contactId }) => contactId);
/** A coupon is used up by one use. */
const isConsumable = ({ contactCouponId }: Json, api: Records): boolean =>
  !api.where('contactcouponconsumptions', 'contactCouponId', contactCouponId).length;

/** Coupons of a register, who holds them, and each use. */
export const coupons: Record<string, Resource> = {
  coupons: {
    record: 'Coupon',
    parent: 'contactregisters',
    parentKey: 'contactRegisterGuid',
    guard(right, coupon, call, name) {
      const { own } = accessTo(registerOf(coupon, call.api)['contactRegisterId'], call);
      const isHeld = holdersOf(coupon, call.api).some((contactId) => own.has(contactId));
      if (!(right === 'read' && isHeld)) isEntrusted(right, coupon, call, name);
    },
    prepare(coupon, _call, before) {
      requireName({ ...before, ...coupon }, 'A coupon needs a name');
      requirePeriod(coupon, before, ['validStartDate', 'validEndDate']);
      return before ? { ...coupon, contactRegisterGuid: before['contactRegisterGuid'] } : coupon;
    },
    derive: (coupon) => ({ ...coupon, filesBaseUrl: FILES }),
    actions: { 'POST upload': uploadedName },
  },

  contactcoupons: {
    record: 'ContactCoupon',
    parent: 'coupons',
    relations: { coupon: one('coupons'), contact: one('contacts') },
    isPublic: true,
    guard(right, held, call, name) {
      if (right === 'read') guardCoupons('read', holderOf(held, call.api), call);
      // Who may edit the contacts gives them coupons.
      else isEntrusted(right === 'create' ? 'edit' : right, held, call, name);
    },
    list(call) {
      const { contactGuid, couponGuid } = call.query;
      // Whoever meets somebody else's contact on a page finds none, and no refusal either.
      if (contactGuid) {
        const { contactId } = call.api.find('contacts', contactGuid, call);
        return call.api.where('contactcoupons', 'contactId', contactId);
      }
      const coupon = call.api.find('coupons', couponGuid ?? '', call);
      isEntrusted('read', coupon, call, 'coupons');
      return call.api.where('contactcoupons', 'couponId', coupon['couponId']);
    },
    derive: (held, { api }) => ({
      ...held,
      isConsumable: isConsumable(held, api),
      externalConsumptionQRCode: `velko-coupon:${String(held['contactCouponGuid'])}`,
    }),
    actions: {
      'GET filtered': (call) => {
        const coupon = call.api.find('coupons', call.args[0] ?? '', call);
        isEntrusted('read', coupon, call, 'coupons');
        const held = call.api.where('contactcoupons', 'couponId', coupon['couponId']);
        const byHolder = new Map(held.map((each) => [each['contactId'], each]));
        const holders = held.map((each) => holderOf(each, call.api));
        const shown = sorted(found(holders, call)).map(({ contactId }) => byHolder.get(contactId)!);
        return call.api.list('contactcoupons', shown, call);
      },
      'POST contacts': (call) => give(call),
      'PUT consume': (call) => consume(call),
    },
  },
  contactcouponconsumptions: {
    record: 'ContactCouponConsumption',
    parent: 'contactcoupons',
    guard: isEntrusted,
  },
};

/** The contacts that a coupon can still be given to. */
export function withoutCoupon(contacts: readonly Json[], couponGuid: string, call: Call): readonly Json[] {
  const coupon = call.api.find('coupons', couponGuid, call);
  isEntrusted('read', coupon, call, 'coupons');
  const holders = new Set(holdersOf(coupon, call.api));
  return contacts.filter(({ contactId }) => !holders.has(contactId));
}
/** Gives a coupon to many contacts. Who has it keeps the one. */
function give(call: Call): void {
  const { api } = call;
  const coupon = api.find('coupons', call.args[0] ?? '', call);
  isEntrusted('edit', coupon, call, 'coupons');
  const { couponId, validEndDate = null } = coupon;
  const { contactRegisterId } = registerOf(coupon, api);
  const holders = new Set(holdersOf(coupon, api));
  if (!Array.isArray(call.body)) throw new Refusal(400, 'The body must be a list of ids');
  for (const id of new Set(call.body.map(Number))) {
    if (api.get('contacts', id)?.['contactRegisterId'] !== contactRegisterId) {
      throw new Refusal(400, 'This contact belongs to another register');
    }
    if (!holders.has(id)) api.add('contactcoupons', { couponId, contactId: id, validEndDate });
  }
}
function consume(call: Call): void {
  const { api } = call;
  signedIn(call);
  const held = api.find('contactcoupons', call.args[0] ?? '', call);
  guardCoupons('edit', holderOf(held, api), call);
  const coupon = api.get('coupons', held['couponId']);
  const isToday = isWithin(coupon?.['validStartDate'] as string, held['validEndDate'] as string);
  if (!isToday || !isConsumable(held, api)) throw new Refusal(400, 'This coupon cannot be used now');
  api.add('contactcouponconsumptions', { contactCouponId: held['contactCouponId'] });
}
