/*
 * Takes orders and their lines, along two paths. A customer posts an order with its lines in the
 * body: the guard lets that through for a readable shop, prepare cleans the order, and saved then
 * books the lines, adds up the total and may send a letter. A member makes an order without lines
 * and adds them through orderitems, where each saved or dropped line brings the total up to date.
 * Both paths take places with takePlace, and cartOf tells them apart.
 */
import { accessTo } from '../contacts/contact-access.ts';
import { hasPlugin, insidePlugin } from '../../backend/rights.ts';
import { withKnownKeys } from '../../engine/names.ts';
import {
  type Call,
  derived,
  many,
  one,
  Refusal,
  requireEmail,
  requireName,
  type Resource,
} from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { confirmOrder } from './order-letter.ts';
import { addLines, addUp, articleOf, askedTime, giveBack, quantityOf, refuseFull, takePlace } from './order-lines.ts';

const isEntrusted = insidePlugin('ecommerce');
const wantsLetter = ({ query }: Call) => query['sendOrderConfirmation'] === 'true';

/** The lines that a customer sends. Members make an order without any, and add them one by one. */
function cartOf({ method, body }: Call): readonly Json[] | undefined {
  const { orderItems } = withKnownKeys(body);
  // Undefined means a member's order to the guard, prepare and saved alike. An empty list is still
  // a cart: it takes the customer's path and is refused in saved.
  return method === 'POST' && Array.isArray(orderItems) ? orderItems : undefined;
}

/** An order as its customer is told of it. */
const withLines = (order: Json, call: Call): Json => ({
  ...order,
  orderItems: call.api
    .ownedBy('orders', order, 'orderitems')
    .map((line) => call.api.expand('orderitems', line, call, { resourceSlot: {} })),
});

/** Nobody orders in a stranger's name: it takes one's own contact, or the right to read them all. */
function checkContact({ contactGuid, shopId }: Json, call: Call): void {
  const { api } = call;
  const register = api.byGuid('contactregisters', api.get('shops', shopId)?.['contactRegisterGuid']);
  const contact = api.byGuid('contacts', contactGuid);
  if (!register || contact?.['contactRegisterId'] !== register['contactRegisterId']) {
    throw new Refusal(400, 'This contact is not in the register of the shop');
  }
  const { own, rights } = accessTo(register['contactRegisterId'], call);
  // One's own contact is enough without any right to the register; for another's, the right to
  // read the register is needed.
  if (!own.has(contact!['contactId']) && !rights.read) throw new Refusal(403, 'This contact is somebody else');
}

/** What customers have ordered. They send an order whole, and read none. */
export const orders: Record<string, Resource> = {
  orders: {
    record: 'Order',
    parent: 'shops',
    isOpen: true,
    relations: { orderItems: many('orderitems') },
    guard(right, order, call, name) {
      if (right !== 'create' || !cartOf(call)) return isEntrusted(right, order, call, name);
      const shop = call.api.parentOf('orders', order);
      if (!shop) throw new Refusal(404);
      call.api.requireRead('shops', shop, call);
      // Nobody would see the order. What was sold is gone for its customer, until the plug-in is installed again.
      if (!hasPlugin('ecommerce', call.api.parentOf('shops', shop), call)) throw new Refusal(404);
    },
    prepare({ createdDate: _date, orderGuid: _guid, ...sent }, call, before) {
      const { showInvoice = true, showDelivery = true, sendEmail: _send, contactSearchTerm: _term, ...order } = sent;
      // The shop and the total are never taken from an update. A new order starts at 0, and addUp
      // sets the sum once there are lines.
      const { shopId, totalPrice = 0 } = before ?? { shopId: order['shopId'] };
      requireName({ ...before, ...order }, 'An order needs a name');
      if (cartOf(call) && !order['email']) throw new Refusal(400, 'An order needs an e-mail address');
      requireEmail(order['email'], before?.['email']);
      const { contactGuid } = order;
      // An unchanged contact isn't checked again, so that an order can be corrected by someone who
      // couldn't have chosen that contact.
      if (contactGuid && contactGuid !== before?.['contactGuid']) checkContact({ contactGuid, shopId }, call);
      // What stands in a block that the customer has closed again isn't meant.
      const isMeant = ([key]: [string, unknown]) =>
        !(!showInvoice && key.startsWith('invoice')) && !(!showDelivery && key.startsWith('delivery'));
      // With showDelivery false, all fields whose names start with "delivery" are left out, and
      // likewise for invoices. The shop and total come last, over any that were sent.
      return { ...Object.fromEntries(Object.entries(order).filter(isMeant)), shopId, totalPrice };
    },
    saved(order, call) {
      const { api } = call;
      const cart = cartOf(call);
      if (cart && !cart.length) throw new Refusal(400, 'The order is empty');
      if (cart) addLines(cart, { order, isMember: false }, call);
      // The order matters: the lines must exist before they can be added up, and the letter is
      // written from the order with its new total.
      const whole = withLines((cart && addUp(order['orderId'], api)) ?? order, call);
      if (wantsLetter(call)) confirmOrder(whole, api);
      return whole;
    },
    actions: {
      'POST sendorderconfirmation': (call) => {
        const order = call.api.find('orders', call.args[0] ?? '', call);
        isEntrusted('edit', order, call, 'orders');
        confirmOrder(withLines(order, call), call.api);
      },
    },
  },
  orderitems: {
    record: 'OrderItem',
    parent: 'orders',
    relations: {
      article: one('articles'),
      resourceSlot: derived(
        'resourceslots',
        ({ resourceSlotId, formerSlot }, { api }) => api.get('resourceslots', resourceSlotId) ?? (formerSlot as Json),
      ),
    },
    guard: isEntrusted,
    prepare(line, call, before) {
      const { api } = call;
      const order = api.get('orders', before?.['orderId'] ?? line['orderId'])!;
      const { orderId } = order;
      const wanted: Json = { ...before, ...line };
      const { resourceSlot } = withKnownKeys(call.body);
      const isNewTime = !!resourceSlot && !withKnownKeys(resourceSlot)['resourceSlotId'];
      const isSame = ['articleId', 'resourceSlotId'].every((key) => wanted[key] === before?.[key]);
      if (before && isSame && !isNewTime) {
        // What is no longer sold can still be corrected.
        const article = api.get('articles', before['articleId']) ?? {};
        return { ...line, orderId, quantity: quantityOf(wanted, article) };
      }
      const article = articleOf(wanted, order, api);
      // The old place is given back before a new one is taken. If a line changes article but stays
      // at a planned time with 8 of 8 places taken, the count goes to 7 and the line fits again;
      // the other way round it would be refused.
      if (before) giveBack(before, api);
      // Only the new time is passed on. The merged line may still hold the old resourceSlotId,
      // which askedTime would prefer.
      const asked = isNewTime ? { resourceSlot } : wanted;
      const time = askedTime(asked, article, api);
      const slot = time && takePlace(time, article, { order, isMember: true }, api);
      if (time && !slot) refuseFull([time]);
      const { name, description, price } = article;
      const booked = { resourceSlotId: slot?.['resourceSlotId'] ?? null, formerSlot: null };
      // The article's name, description and price are defaults that the sent line may override.
      // The order, quantity and booking come after it and can't be overridden. A line booked anew
      // forgets its former slot.
      return { name, description, price, ...line, orderId, quantity: quantityOf(wanted, article), ...booked };
    },
    derive: ({ formerSlot: _slot, ...line }) => line,
    saved(line, call) {
      addUp(line['orderId'], call.api);
      return call.api.expand('orderitems', line, call, call.includes, true);
    },
    dropped(line, records) {
      giveBack(line, records);
      // Does nothing when the order itself is gone, since addUp then finds none to update.
      addUp(line['orderId'], records);
    },
  },
};
