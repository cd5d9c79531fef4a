import {
  ArticleResourceType,
  hasPlaces,
  isOver,
  type ResourceSlot,
  ResourceSlotType,
} from '../../../records/booking.ts';
import { MISSING_CAPACITY } from '../../../records/order.ts';
import { ArticleType, totalPrice } from '../../../records/shop.ts';
import { withKnownKeys } from '../../engine/names.ts';
import type { Records } from '../../engine/records.ts';
import { type Call, Refusal } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { dateText, freeTimes, hasBegun, plannedSlots } from './booking-times.ts';

/** Whose order it is: customers book what is still to come, members enter what has been as well. */
interface Buyer {
  readonly order: Json;
  readonly isMember: boolean;
}

/** The lines of a new order, or none of them: the answer to a refused one names all times that are full. */
export function addLines(sent: readonly Json[], buyer: Buyer, { api }: Call): Json[] {
  const full: Json[] = [];
  const lines = sent.map((each) => {
    const line = withKnownKeys(each);
    const article = articleOf(line, buyer.order, api);
    const { articleId, name, description, price } = article;
    const time = askedTime(line, article, api);
    const slot = time && takePlace(time, article, buyer, api);
    if (time && !slot) full.push(time);
    const { orderId } = buyer.order;
    const resourceSlotId = slot?.['resourceSlotId'] ?? null;
    return { orderId, articleId, name, description, price, quantity: quantityOf(line, article), resourceSlotId };
  });
  if (full.length) refuseFull(full);
  return lines.map((line) => api.add('orderitems', line));
}
export function refuseFull(slots: readonly Json[]): never {
  throw new Refusal(409, MISSING_CAPACITY, { ResourceSlots: slots });
}

export function articleOf({ articleId }: Json, { shopId }: Json, api: Records): Json {
  const article = api.get('articles', articleId);
  if (article?.['shopId'] !== shopId) throw new Refusal(400, 'The shop no longer has one of these articles');
  return article!;
}
const isService = ({ articleType }: Json): boolean => articleType === ArticleType.Service;
export function quantityOf({ quantity = 1 }: Json, article: Json): number {
  const pieces = isService(article) ? 1 : Number(quantity);
  if (!Number.isInteger(pieces) || pieces < 1) throw new Refusal(400, 'The quantity must be a whole number');
  return pieces;
}

/** The time that a line asks for: a planned slot, or a free time, which has none yet. Goods have no time. */
export function askedTime(line: Json, article: Json, api: Records): Json | undefined {
  if (!isService(article)) return undefined;
  const { resourceSlotId, resourceSlot } = line;
  const sent = withKnownKeys(resourceSlotId ? api.get('resourceslots', resourceSlotId) : resourceSlot);
  if (!resourceSlotId && !resourceSlot) throw new Refusal(400, `Choose a time for "${article['name']}"`);
  const { resourceId, startDate, endDate } = sent;
  return { resourceSlotId: resourceSlotId || 0, resourceId, startDate, endDate };
}
/** Takes a place at a time. Answers its slot, or nothing when it is full, over, or no longer offered with the article. */
export function takePlace(time: Json, article: Json, { order, isMember }: Buyer, api: Records): Json | undefined {
  const connections = api.ownedBy('articles', article, 'articleresources');
  if (time['resourceSlotId']) {
    const slot = connections
      .filter(({ type }) => type === ArticleResourceType.Planned)
      .flatMap((connection) => plannedSlots(connection, api))
      .find(({ resourceSlotId }) => resourceSlotId === time['resourceSlotId']);
    const known = slot as unknown as ResourceSlot | undefined;
    if (!known || !hasPlaces(known) || (!isMember && isOver(known, ArticleResourceType.Planned))) return undefined;
    return api.update('resourceslots', slot!, { reservations: known.reservations + 1 });
  }
  const resourceId = Number(time['resourceId']);
  const [startDate, endDate] = [time['startDate'], time['endDate']].map((date) => dateText(date));
  const isFree = connections
    .filter((connection) => connection['resourceId'] === resourceId)
    .flatMap((connection) => freeTimes(connection, startDate, endDate, api))
    .some((free) => free.startDate === startDate && free.endDate === endDate && !free.resourceSlotId);
  if (!isFree || (!isMember && hasBegun({ startDate: startDate!, endDate: endDate! }))) return undefined;
  return api.add('resourceslots', {
    resourceId,
    startDate,
    endDate,
    name: `${article['name']} ${order['name']}`,
    description: '',
    capacity: 1,
    reservations: 1,
    type: ResourceSlotType.Bookable,
    isOrdered: true,
  });
}

/** Gives a line's place back. A slot that an order has made goes with the last one that has it. */
export function giveBack({ resourceSlotId }: Json, records: Records): void {
  const slot = records.get('resourceslots', resourceSlotId);
  if (!slot) return;
  const reservations = Math.max(0, Number(slot['reservations']) - 1);
  if (slot['isOrdered'] && !reservations) records.drop('resourceslots', slot);
  else records.update('resourceslots', slot, { reservations });
}
/** Brings the total of an order up to date with its lines. */
export function addUp(orderId: unknown, records: Records): Json | undefined {
  const order = records.get('orders', orderId);
  return (
    order &&
    records.update('orders', order, { totalPrice: totalPrice(records.where('orderitems', 'orderId', orderId)) })
  );
}
