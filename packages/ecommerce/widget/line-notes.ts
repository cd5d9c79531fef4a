import type { BookedSlot } from '@velko/records/booking';
import type { MissingCapacity } from '@velko/records/order';
import type { ShoppingCartArticle } from './shopping-cart.service';

export type FullSlots = MissingCapacity['ResourceSlots'];
/** What customers have to know of lines before these can be ordered, by the lines' ids: translation keys. */
export type LineNotes = ReadonlyMap<number, string>;

/** What the shop has changed in lines since their customer saw them. */
export function changesSince(seen: readonly ShoppingCartArticle[], now: readonly ShoppingCartArticle[]): LineNotes {
  const before = new Map(seen.map((line) => [line.shoppingCartArticleId, line]));
  const notes = now.flatMap(({ shoppingCartArticleId: id, price, resourceSlot }): [number, string][] => {
    const { price: priceBefore, resourceSlot: slotBefore } = before.get(id)!;
    const isMoved = (['startDate', 'endDate'] as const).some((end) => slotBefore?.[end] !== resourceSlot?.[end]);
    if (isMoved) return [[id, 'ecommerce-widget-shopping-cart.component.html.The shop has moved this time']];
    if (price !== priceBefore) return [[id, 'ecommerce-widget-shopping-cart.component.html.The price has changed']];
    return [];
  });
  return new Map(notes);
}

export const fullyBooked = (lines: readonly ShoppingCartArticle[]): LineNotes => {
  const text = 'ecommerce-widget-shopping-cart.component.html.Fully booked';
  return new Map(lines.map(({ shoppingCartArticleId }) => [shoppingCartArticleId, text]));
};
/** The lines that found no place at these times. Of several at one time the first have had what was left. */
export function linesWithout(slots: FullSlots, lines: readonly ShoppingCartArticle[]): readonly ShoppingCartArticle[] {
  const left = [...slots];
  const full = lines.toReversed().filter(({ resourceSlot }) => {
    const place = resourceSlot ? left.findIndex((slot) => isSameSlot(slot, resourceSlot)) : -1;
    return place >= 0 && left.splice(place, 1);
  });
  return full.reverse();
}
/** Free times have no id yet: the resource and the start tell them apart. */
function isSameSlot(full: FullSlots[number], slot: BookedSlot): boolean {
  if (slot.resourceSlotId) return full.resourceSlotId === slot.resourceSlotId;
  return full.resourceId === slot.resourceId && Date.parse(full.startDate) === Date.parse(slot.startDate);
}
