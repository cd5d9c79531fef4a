import { ADDRESSES, type Contact, contactName } from '@velko/records/contact';
import { camelCase } from '@velko/records/key-case';
import type { Order } from '@velko/records/order';

/** The customer's own address, and those that may differ from it. */
type OrderAddressKind = 'customer' | 'invoice' | 'delivery';
/** As it is typed. */
export interface OrderAddress {
  name: string;
  address: string;
  /** "612 30" */
  zipCode: string;
  city: string;
  countryCode: string;
}
export type OrderAddresses = Record<OrderAddressKind, OrderAddress>;

/** Where shops sell: nobody has to choose it. */
export const ONLY_COUNTRY = 'SE';

const PREFIXES = { customer: '', invoice: 'Invoice', delivery: 'Delivery' } as const;
const CONTACT_KEYS = {
  customer: ADDRESSES.mailAddress,
  invoice: ADDRESSES.invoiceAddress,
  delivery: ADDRESSES.visitingAddress,
} as const;
const KINDS = Object.keys(PREFIXES) as OrderAddressKind[];

function addresses(addressOf: (kind: OrderAddressKind) => Record<keyof OrderAddress, unknown>): OrderAddresses {
  const text = (value: unknown) => String(value ?? '');
  const entries = KINDS.map((kind) => {
    const { name, address, zipCode, city, countryCode } = addressOf(kind);
    const values: OrderAddress = {
      name: text(name),
      address: text(address),
      // 0 is none.
      zipCode: Number(zipCode) === 0 ? '' : text(zipCode),
      city: text(city),
      countryCode: text(countryCode),
    };
    return [kind, values];
  });
  return Object.fromEntries(entries) as OrderAddresses;
}

/** The addresses of an order, to be changed. */
export function orderAddresses(order: Partial<Order>): OrderAddresses {
  return addresses((kind) => {
    const value = (part: string) => order[camelCase(PREFIXES[kind] + part) as keyof Order];
    return {
      name: value('Name'),
      address: value('Address'),
      zipCode: value('ZipCode'),
      city: value('City'),
      countryCode: value('CountryCode'),
    };
  });
}
/** What an order takes over from its customer's contact. */
export function contactAddresses(contact: Contact): OrderAddresses {
  return addresses((kind) => {
    const [address, zipCode, city, , countryCode] = CONTACT_KEYS[kind];
    return {
      name: contactName(contact),
      address: contact[address],
      zipCode: contact[zipCode],
      city: contact[city],
      countryCode: contact[countryCode],
    };
  });
}

/** The addresses as the services take them: numbers for zip codes, null for what is empty. */
export function sentAddresses(values: OrderAddresses): Partial<Order> {
  const entries = KINDS.flatMap((kind) => {
    const { name, address, zipCode, city, countryCode } = values[kind];
    const parts = {
      Name: name,
      Address: address,
      ZipCode: zipCodeValue(zipCode),
      City: city,
      CountryCode: countryCode,
    };
    return Object.entries(parts).map(([part, value]) => [camelCase(PREFIXES[kind] + part), value || null]);
  });
  return Object.fromEntries(entries);
}
function zipCodeValue(typed: string): string | number {
  const digits = typed.replace(/\s/g, '');
  return /^[1-9]\d*$/.test(digits) ? Number(digits) : typed.trim();
}
