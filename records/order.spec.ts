import { type Order, orderMessage } from './order';
import { totalPrice } from './shop';

const order: Order = {
  orderId: 17,
  orderGuid: 'o',
  shopId: 1,
  name: 'Elias',
  totalPrice: 99.5,
  createdDate: '2027-01-18T22:59:30Z',
  timeZone: 'Europe/Stockholm',
  orderItems: [
    line({ name: 'Sauna', resourceSlot: slot('2027-05-02T21:00:00Z', '2027-05-02T23:00:00Z') }),
    line({ name: 'Mug <b>$orderNumber & $&' }),
  ],
};
function line(values: object) {
  return { orderItemId: 1, orderItemGuid: 'i', orderId: 17, articleId: 1, name: '', quantity: 1, ...values };
}
function slot(startDate: string, endDate: string) {
  const ids = { resourceSlotId: 1, resourceSlotGuid: 's', resourceId: 1, type: 2 } as const;
  return { ...ids, name: '', startDate, endDate, capacity: 1, reservations: 1 };
}

it.each([
  ['No. $orderNumber, $orderTotalPrice. Again: $orderNumber', 'No. 17, 99.5. Again: 17'],
  ['<p>$orderDate</p>\n<p>$ordernumber</p>', '<p>2027-01-18 23:59</p>\n<p>$ordernumber</p>'],
  ['Thanks!\n$orderItems', 'Thanks!<br>Sauna 2027-05-02 23:00-01:00<br>Mug &#60;b&#62;$orderNumber &#38; $&#38;'],
  [null, ''],
])('fills in %s', (message, filled) => {
  expect(orderMessage(message, order)).toBe(filled);
});

it("tells times by the customer's clock, and by the shop's when that one is unknown", () => {
  expect(orderMessage('$orderDate', { ...order, timeZone: 'Asia/Tokyo' })).toBe('2027-01-19 07:59');
  expect(orderMessage('$orderDate', { ...order, timeZone: 'Mars/Olympus' })).toBe('2027-01-18 23:59');
  expect(orderMessage('$orderItems', { ...order, orderItems: undefined })).toBe('');
});

it('adds prices up in hundredths', () => {
  expect(totalPrice([{ price: 19.9, quantity: 3 }, { price: 0.1, quantity: 1 }, { quantity: 2 }])).toBe(59.8);
});
