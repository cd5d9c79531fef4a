import type { OrderItem } from '@velko/records/order';

type OrderedLine = Pick<OrderItem, 'articleId' | 'name' | 'description' | 'quantity' | 'resourceSlot'>;

/** A line of an order as the services take it. A free time becomes a slot, named after what is booked and by whom. */
export function orderLine(line: OrderedLine, customerName: string): Partial<OrderItem> {
  const { articleId, name, description, quantity, resourceSlot: slot } = line;
  const sent = { articleId, name, description, quantity };
  if (!slot) return sent;
  if (slot.resourceSlotId > 0) return { ...sent, resourceSlotId: slot.resourceSlotId };
  return { ...sent, resourceSlot: { ...slot, name: `${name} ${customerName}`, resource: null } };
}
