import { type BookedSlot, type ResourceSlot, SHOP_TIME_ZONE } from './booking.ts';
import { typedMarkup } from './typed-markup.ts';
import type { Article } from './shop.ts';

type AddressPart = 'Name' | 'Address' | 'ZipCode' | 'City' | 'CountryCode';
type Addresses = Partial<
  Record<Uncapitalize<AddressPart> | `${'invoice' | 'delivery'}${AddressPart}`, string | number | null>
>;

export interface Order extends Omit<Addresses, 'name'> {
  /** The number that customers are told. */
  orderId: number;
  orderGuid: string;
  shopId: number;
  /** The customer's own contact in the shop's register. */
  contactGuid?: string | null;
  /** Who ordered. */
  name: string;
  email?: string | null;
  culture?: string | null;
  /** Where the customer's clock goes: "Europe/Stockholm". */
  timeZone?: string | null;
  /** The services add it up. */
  totalPrice?: number;
  orderItems?: OrderItem[];
  createdDate?: string;
}
/** Shops write to their customers in Swedish, whatever the language of the programs. */
export const ORDER_CULTURE = 'sv-SE';

/** What was ordered keeps the name and the price of that day. */
export interface OrderItem {
  orderItemId: number;
  orderItemGuid: string;
  orderId: number;
  articleId: number;
  article?: Article;
  name: string;
  description?: string | null;
  price?: number | null;
  quantity: number;
  resourceSlotId?: number | null;
  resourceSlot?: BookedSlot | null;
  createdDate?: string;
}

/** An order that met a full time is refused whole, with status 409 and these full ones. */
export interface MissingCapacity {
  ErrorMessage: string;
  ResourceSlots: Pick<ResourceSlot, 'resourceSlotId' | 'resourceId' | 'startDate' | 'endDate'>[];
}
export const MISSING_CAPACITY = 'Missing resource slot capacity';

/**
 * What a shop tells its customers after an order, as markup: its message with the order's number, price, date and
 * lines. Times go by the customer's clock.
 */
export function orderMessage(
  message: string | null | undefined,
  { orderId, totalPrice = 0, createdDate, orderItems = [], timeZone }: Order,
): string {
  const clock = clockIn(timeZone);
  const dayAndTime = (date: string | undefined) => (date ? clock.format(new Date(date)) : '');
  const lines = orderItems.map(({ name, resourceSlot: slot }) => {
    const when = slot ? ` ${dayAndTime(slot.startDate)}-${dayAndTime(slot.endDate).slice(-'HH:mm'.length)}` : '';
    return asText(name) + when;
  });
  const values: Record<string, string> = {
    $orderNumber: `${orderId}`,
    $orderTotalPrice: `${totalPrice}`,
    $orderDate: dayAndTime(createdDate),
    $orderItems: lines.join('<br>'),
  };
  // All at once: a line whose name holds a placeholder keeps it.
  return typedMarkup(message).replace(/\$order(Number|TotalPrice|Date|Items)/g, (found) => values[found]!);
}

/** "2027-01-18 10:00" */
function clockIn(timeZone: string | null | undefined): Intl.DateTimeFormat {
  const format = { dateStyle: 'short', timeStyle: 'short' } as const;
  try {
    return new Intl.DateTimeFormat('sv-SE', { ...format, timeZone: timeZone || SHOP_TIME_ZONE });
  } catch {
    // A zone that a device knows and this one doesn't.
    return new Intl.DateTimeFormat('sv-SE', { ...format, timeZone: SHOP_TIME_ZONE });
  }
}
const asText = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
