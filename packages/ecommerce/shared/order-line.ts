import type { BookedSlot } from '@velko/records/booking';
import type { OrderItem } from '@velko/records/order';

interface OrderedLine extends Pick<OrderItem, 'articleId' | 'name' | 'description' | 'quantity'> {
  /** The time that was chosen for a service. */
  resourceSlot?: BookedSlot | null;
}

/** A line of an order as the services take it. A free time becomes a slot, named after what is booked and by whom. */
export function orderLine(line: OrderedLine, customerName: string): object {
  const { articleId, name, description, quantity, resourceSlot: slot } = line;
  const sent = { ArticleId: articleId, Name: name, Description: description, Quantity: quantity };
  if (!slot) return sent;
  if (slot.resourceSlotId > 0) return { ...sent, ResourceSlotId: slot.resourceSlotId };
  return { ...sent, ResourceSlot: { ...slot, name: `${name} ${customerName}`, resource: null } };
}
