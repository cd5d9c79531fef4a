import { type Order, orderMessage } from '../../../records/order.ts';
import type { Shop } from '../../../records/shop.ts';
import type { Api } from '../../engine/api.ts';
import { Refusal } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { sendLetter } from '../../outbox.ts';

/** Sends the customer of an order, given with its lines, what the shop says then, inside the frame of its letters. */
export function confirmOrder(order: Json, api: Api): void {
  const { emailAddress, emailTemplate, name, orderConfirmationMessage } = api.parentOf(
    'orders',
    order,
  ) as unknown as Shop;
  const { orderId, email, culture } = order as unknown as Order;
  if (!email) throw new Refusal(400, 'The order has no e-mail address');
  const isEnglish = String(culture).startsWith('en');
  const thanks = isEnglish ? 'Thank you for your order.' : 'Tack för din beställning.';
  const message = orderMessage(orderConfirmationMessage, order as unknown as Order) || thanks;
  sendLetter(api, {
    ...(emailAddress ? { from: emailAddress } : {}),
    to: email,
    subject: `${name}: ${isEnglish ? 'order' : 'beställning'} ${orderId}`,
    text: plainText(
      emailTemplate?.includes('$content') ? emailTemplate.replaceAll('$content', () => message) : message,
    ),
  });
}

/** Letters here are plain: markup becomes lines, and what it escapes is written out. */
function plainText(markup: string): string {
  const signs: Record<string, string> = { nbsp: ' ', amp: '&', lt: '<', gt: '>', quot: '"' };
  return markup
    .replace(/\s*<br\s*\/?>\s*|<\/(p|h\d|li|div|tr)>\s*/gi, '\n')
    .replace(/<[^>]*>/g, '')
    .replace(/&(?:#(\d+)|(\w+));/g, (text, code?: string, name = '') =>
      code ? String.fromCodePoint(Number(code)) : (signs[name] ?? text),
    )
    .trim();
}
