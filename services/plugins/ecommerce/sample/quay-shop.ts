/*
 * Describes a sample shop as plain data: articles, the resources they are booked on, and orders
 * that refer to both by number. Texts that differ by language are pairs, Swedish first and English
 * second, while a single string serves both. Nothing is stored here; the description is handed to
 * shopRecords through the plug-in's samples. The number constants must agree with the order of the
 * two lists, and both versions of the message carry the same $ placeholders, so a change to one
 * belongs in the other too.
 */
import { CalendarViewType } from '../../../../records/booking.ts';
import { cafe } from '../../../sample/applets/cafe.ts';
import type { SampleSlot, ShopSample } from './shop-sample.ts';

/**
 * Repeats a slot over a number of weeks, calling the given function with 0 for the first week, 1
 * for the next and so on. The functions use that number to pick the reservations from a short
 * list, and weeks beyond its end fall back to 0. For the evening sauna, six weeks with [8, 5, 2]
 * give 8, 5, 2, 0, 0, 0 against a capacity of 8, so the first evening is full and the last three
 * are empty.
 */
const weeks = (count: number, slot: (weeks: number) => SampleSlot) => Array.from({ length: count }, (_, n) => slot(n));
/**
 * These are positions in the articles list below, counted from 0, and the order lines use them to
 * say what was bought. A new article is best added at the end, with a constant of its own. Put
 * before the mug, it would move the mug to position 2 while MUG still says 1, and the order for a
 * mug would point at the new article without any type error.
 */
const [BAKING, MUG, GIFT_CARD, COFFEE, KAYAK, SAUNA] = [0, 1, 2, 3, 4, 5];
/**
 * Positions in the resources list, under the same rule: double kayak, single kayak, sauna, bakery.
 * Articles use them in booked, and order lines to say which resource is taken. The rowing club's
 * order is built from them: four starting hours, 10, 12, 14 and 16, times two boats give eight
 * lines, with the double and the single kayak side by side at each hour. Changing either list
 * there changes the number of bookings.
 */
const [DOUBLE, SINGLE, HUT, KITCHEN] = [0, 1, 2, 3];

/** What the café sells besides coffee: a few goods, boats by the hour, evenings in the sauna, mornings in the kitchen. */
export const quayShop: ShopSample = {
  applet: cafe,
  name: ['Butiken på kajen', 'Shop on the quay'],
  message: [
    '<h2>Tack!</h2>\n<p>Vi har fått beställning $orderNumber, $orderDate. Det blir $orderTotalPrice :- tillsammans.</p>\n<p>$orderItems</p>\n<p>Kaffet väntar vid disken. Var på kajen tio minuter innan kajaken går.</p>',
    '<h2>Thank you!</h2>\n<p>We have order $orderNumber of $orderDate, $orderTotalPrice :- in all.</p>\n<p>$orderItems</p>\n<p>The coffee waits at the counter. Be on the quay ten minutes before your kayak leaves.</p>',
  ],
  articles: [
    {
      number: 'B-1',
      name: ['Bakkurs: kanelbullar', 'Baking class: cinnamon buns'],
      picture: 'dish-cinnamon-buns.svg',
      short: [
        'En förmiddag vid bakbordet. Du går hem med tolv bullar och receptet.',
        'A morning at the baking table. You go home with twelve buns and the recipe.',
      ],
      price: 450,
      booked: [KITCHEN],
      settings: { showCalendarEventName: true, duration: 180 },
    },
    {
      number: 'M-3',
      name: ['Emaljmugg', 'Enamel mug'],
      picture: 'shop-mug.svg',
      short: ['Tål både sjögång och diskmaskin.', 'Stands rough seas, and the dishwasher.'],
      description: ['<p>Rymmer 3 dl. Emalj på stål.</p>', '<p>Holds 3 dl. Enamel on steel.</p>'],
      price: 149,
    },
    {
      number: 'P-1',
      name: ['Presentkort', 'Gift card'],
      picture: 'shop-gift-card.svg',
      short: ['Gäller allt på kajen i två år.', 'Good for everything on the quay, for two years.'],
      price: 500,
    },
    {
      number: 'K-2',
      name: ['Hamnkaffe, 250 g', 'Harbour coffee, 250 g'],
      picture: 'shop-beans.svg',
      short: [
        'Samma bönor som i baren, rostade på torsdagen.',
        'The beans that we use at the bar, roasted on Thursdays.',
      ],
      price: 95,
    },
    {
      number: 'S-1',
      name: ['Kajak i två timmar', 'Kayak for two hours'],
      picture: 'shop-kayak.svg',
      short: [
        'Ut förbi fyren och hem igen. Flytvästar, torrsäck och karta ligger på kajen.',
        'Out past the lighthouse and home again. Life jackets, a dry bag and a map are on the quay.',
      ],
      price: 290,
      booked: [DOUBLE, SINGLE],
      rules: [
        ['tue wed', '14:00:00', '18:00:00'],
        ['thu fri sat sun', '10:00:00', '18:00:00'],
      ],
      settings: { calendarViewType: CalendarViewType.Calendar, showOnlyBookable: true },
    },
    {
      number: 'S-2',
      name: ['Bastu på kajen', 'Sauna on the quay'],
      picture: 'shop-sauna.svg',
      short: [
        'Två timmar, vedeldat. Trappan går rakt ner i hamnen.',
        'Two hours, heated with wood. The steps lead straight into the harbour.',
      ],
      price: 180,
      booked: [HUT],
      settings: { calendarViewType: CalendarViewType.List, showCalendarEventName: true },
    },
  ],
  resources: [
    {
      name: ['Kajak för två', 'Double kayak'],
      picture: 'shop-kayak.svg',
      open: 'tue wed thu fri sat sun',
      hours: ['10:00:00', '18:00:00'],
    },
    {
      name: ['Kajak för en', 'Single kayak'],
      picture: 'cafe-moorings.svg',
      open: 'tue wed thu fri sat sun',
      hours: ['10:00:00', '18:00:00'],
    },
    {
      name: ['Bastun', 'The sauna'],
      picture: 'shop-sauna.svg',
      open: 'wed fri sun',
      hours: ['16:00:00', '22:00:00'],
      slots: [
        ...weeks(6, (weeks) => ({
          at: 'wed 18:00',
          weeks,
          hours: 2,
          name: ['Kvällsbastu', 'Evening sauna'],
          capacity: 8,
          reservations: [8, 5, 2][weeks] ?? 0,
        })),
        ...weeks(6, (weeks) => ({
          at: 'sun 16:00',
          weeks,
          hours: 2,
          name: ['Familjebastu', 'Family sauna'],
          capacity: 10,
          reservations: [7, 3][weeks] ?? 0,
        })),
      ],
    },
    {
      name: ['Bageriet', 'The bakery'],
      picture: 'dish-cinnamon-buns.svg',
      open: 'mon tue wed thu fri sat',
      hours: ['08:00:00', '16:00:00'],
      slots: weeks(5, (weeks) => ({
        at: 'sat 09:00',
        weeks,
        hours: 3,
        name: ['Kanelbullar', 'Cinnamon buns'],
        capacity: 6,
        reservations: [5, 4, 1][weeks] ?? 0,
      })),
    },
  ],
  firstOrder: 1035,
  orders: [
    { name: 'Ture Ahl', placed: [4, '17:36'], lines: [{ article: BAKING, resource: KITCHEN, time: 0 }] },
    {
      name: 'Hanna Falk',
      placed: [3, '10:48'],
      lines: [DOUBLE, SINGLE].map((resource) => ({
        article: KAYAK,
        resource,
        time: { at: 'sat 14:00', hours: 2 },
      })),
    },
    { name: 'Oskar Wik', placed: [3, '14:03'], lines: [] },
    { name: 'Lea Nyström', address: 'Hamngatan 12', placed: [3, '19:22'], lines: [{ article: COFFEE }] },
    { name: 'Per Lindqvist', placed: [2, '11:57'], lines: [{ article: SAUNA, resource: HUT, time: 1 }] },
    {
      name: ['Strandviks roddklubb', 'Strandvik Rowing Club'],
      address: 'Södra hamnen 6',
      placed: [2, '16:31'],
      lines: [10, 12, 14, 16].flatMap((hour) =>
        [DOUBLE, SINGLE].map((resource) => ({
          article: KAYAK,
          resource,
          time: { at: `sun ${hour}:00`, weeks: 1, hours: 2 },
        })),
      ),
    },
    {
      name: 'Amira Saleh',
      address: 'Kyrkogatan 8',
      placed: [2, '21:05'],
      lines: [
        { article: GIFT_CARD, quantity: 2 },
        { article: BAKING, resource: KITCHEN, time: 1 },
      ],
    },
    { name: 'Jonas Öberg', address: 'Sjövägen 5', placed: [1, '08:40'], lines: [{ article: MUG }] },
    {
      name: 'Elin Berg',
      address: 'Norra kajen 7',
      placed: [1, '09:12'],
      lines: [
        { article: COFFEE, quantity: 2 },
        { article: KAYAK, resource: DOUBLE, time: { at: 'thu 14:00', hours: 2 } },
      ],
    },
  ],
};
