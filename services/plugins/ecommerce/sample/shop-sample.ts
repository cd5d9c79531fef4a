import {
  type ArticleResource,
  ArticleResourceType,
  CalendarViewType,
  type EcommerceResource,
  ResourceSlotType,
  ResourceType,
  SHOP_TIME_ZONE,
} from '../../../../records/booking.ts';
import { ArticleType, totalPrice } from '../../../../records/shop.ts';
import { momentOf, shownAt } from '../../../clock.ts';
import type { Json } from '../../../engine/store.ts';
import { type AppletSample, daysAgo, pictureAddress, type Words } from '../../../sample/applet-sample.ts';
import { editionOf } from '../../../sample/edition.ts';

/** A time in the weeks to come: "sat 10:00" is the next Saturday, weeks later where more of them are told. */
interface Coming {
  readonly at: string;
  readonly weeks?: number;
  readonly hours: number;
}
export interface SampleSlot extends Coming {
  readonly name: Words;
  readonly capacity: number;
  /** Those who have called, or come by, in place of ordering. */
  readonly reservations?: number;
}
interface SampleResource {
  readonly name: Words;
  readonly description?: Words;
  readonly picture?: string;
  readonly open: string;
  readonly hours: readonly [start: string, end: string];
  readonly slots?: readonly SampleSlot[];
}
interface SampleArticle {
  readonly number: string;
  readonly name: Words;
  readonly picture: string;
  readonly short?: Words;
  readonly description?: Words;
  readonly price: number;
  /** The places of its resources in the shop's list. */
  readonly booked?: readonly number[];
  /** Weekly rules; without any its resources' own slots are booked. */
  readonly rules?: readonly [days: string, start: string, end: string][];
  readonly settings?: Partial<ArticleResource>;
}
interface SampleOrder {
  readonly name: Words;
  readonly address?: string;
  /** Days ago, and when. */
  readonly placed: readonly [number, string];
  readonly lines: readonly SampleLine[];
}
interface SampleLine {
  readonly article: number;
  readonly quantity?: number;
  /** A free time of a resource, or the place of one of its slots. */
  readonly resource?: number;
  readonly time?: Coming | number;
}
export interface ShopSample {
  readonly applet: AppletSample;
  readonly name: Words;
  readonly message: Words;
  readonly articles: readonly SampleArticle[];
  readonly resources: readonly SampleResource[];
  readonly orders: readonly SampleOrder[];
  /** The number of the first order. */
  readonly firstOrder: number;
}

const DAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;
const DAY = 24 * 3600_000;
const dayOf = (name: string) => DAYS.findIndex((day) => day.startsWith(name));
const today = Math.floor(shownAt(Date.now()) / DAY) * DAY;
const atTime = (day: number, time: string) => momentOf(day + Date.parse(`1970-01-01T${time}Z`));
function period({ at, weeks = 0, hours }: Coming): { startDate: string; endDate: string } {
  const [day = '', time = ''] = at.split(' ');
  const ahead = (dayOf(day) - new Date(today).getUTCDay() + 6) % 7;
  const start = atTime(today + (ahead + 1 + weeks * 7) * DAY, time);
  return { startDate: new Date(start).toISOString(), endDate: new Date(start + hours * 3600_000).toISOString() };
}

/** A shop in one language, with its bookings and orders, as the API stores it. */
export function shopRecords(sample: ShopSample, language: number): Record<string, Json[]> {
  const { appletId, guid, say } = editionOf(sample.applet, language);
  const shopId = appletId;
  const idOf = (place: number) => appletId * 100 + place + 1;
  const slotId = (resource: number, place: number) => appletId * 10_000 + resource * 100 + place + 1;
  const createdDate = daysAgo(200);

  const planned = sample.resources.flatMap(({ slots = [] }, resource) =>
    slots.map((slot, place) => ({
      resourceSlotId: slotId(resource, place),
      resourceId: idOf(resource),
      ...period(slot),
      name: say(slot.name),
      description: '',
      capacity: slot.capacity,
      reservations: slot.reservations ?? 0,
      type: ResourceSlotType.Bookable,
      createdDate,
    })),
  );
  const ordered: Json[] = [];
  const orders = sample.orders.map(({ name, address, placed: [days, time], lines }, place) => {
    const orderId = sample.firstOrder + language * sample.orders.length + place;
    const orderedDate = new Date(atTime(today - days * DAY, time)).toISOString();
    const orderItems = lines.map(({ article, quantity = 1, resource = 0, time }) => {
      const { name: sold, description, price } = sample.articles[article]!;
      let resourceSlotId: number | null = null;
      if (typeof time === 'number') {
        resourceSlotId = slotId(resource, time);
        planned.find((slot) => slot.resourceSlotId === resourceSlotId)!.reservations++;
      } else if (time) {
        resourceSlotId = slotId(90, ordered.length);
        ordered.push({
          resourceSlotId,
          resourceId: idOf(resource),
          ...period(time),
          name: `${say(sold)} ${say(name)}`,
          description: '',
          capacity: 1,
          reservations: 1,
          type: ResourceSlotType.Bookable,
          isOrdered: true,
          createdDate: orderedDate,
        });
      }
      const what = { articleId: idOf(article), name: say(sold), description: say(description) ?? '', price, quantity };
      return { ...what, resourceSlotId, createdDate: orderedDate };
    });
    const email = `${say(name).toLowerCase().replace(/å|ä/g, 'a').replace(/ö/g, 'o').replace(/ /g, '.')}@example.com`;
    return {
      orderId,
      shopId,
      name: say(name),
      email,
      ...(address ? { address, zipCode: 61230, city: 'Strandvik', countryCode: 'SE' } : {}),
      culture: 'sv-SE',
      timeZone: SHOP_TIME_ZONE,
      totalPrice: totalPrice(orderItems),
      orderItems,
      createdDate: orderedDate,
    };
  });

  const connections = sample.articles.flatMap(({ booked = [], rules = [], settings }, article) =>
    booked.map((resource) => ({
      articleResourceId: appletId * 1000 + article * 10 + resource + 1,
      articleId: idOf(article),
      resourceId: idOf(resource),
      type: rules.length ? ArticleResourceType.Dynamic : ArticleResourceType.Planned,
      duration: 120,
      calendarViewType: CalendarViewType.Both,
      showOnlyBookable: false,
      showCalendarEventName: false,
      ...settings,
      createdDate,
      rules,
    })),
  );
  return {
    shops: [
      {
        shopId,
        shopGuid: guid('shop'),
        appletGuid: guid(),
        name: say(sample.name),
        contactRegisterGuid: guid('contacts'),
        emailAddress: 'kajen@example.com',
        emailTemplate: `$content<p>${say(sample.applet.name)}<br>Norra kajen, Strandvik</p>`,
        orderConfirmationMessage: say(sample.message),
        createdDate,
      },
    ],
    articles: sample.articles.map(({ number, name, picture, short, description, price, booked }, place) => ({
      articleId: idOf(place),
      articleGuid: guid(`shop/article/${place}`),
      shopId,
      articleNumber: number,
      name: say(name),
      shortDescription: say(short) ?? '',
      description: say(description) ?? '',
      price,
      articleType: booked ? ArticleType.Service : ArticleType.Physical,
      imageFilePath: pictureAddress(picture),
      createdDate: daysAgo(180 - place * 9),
    })),
    shopresources: sample.resources.map(({ name, description, picture, open, hours: [startTime, endTime] }, place) => ({
      resourceId: idOf(place),
      resourceGuid: guid(`shop/resource/${place}`),
      shopId,
      name: say(name),
      description: say(description) ?? '',
      resourceType: ResourceType.Place,
      imageFilePath: picture ? pictureAddress(picture) : null,
      ...(Object.fromEntries(DAYS.map((day) => [day, open.split(' ').some((each) => day.startsWith(each))])) as Pick<
        EcommerceResource,
        (typeof DAYS)[number]
      >),
      startTime,
      endTime,
      createdDate,
    })),
    articleresources: connections.map(({ rules: _rules, ...connection }) => connection),
    articleresourceslotrules: connections.flatMap(({ articleResourceId, rules }) =>
      rules.flatMap(([days, startTime, endTime]) =>
        days.split(' ').map((day) => ({ articleResourceId, dayOfWeek: dayOf(day), startTime, endTime })),
      ),
    ),
    resourceslots: [...planned, ...ordered],
    articleresourceslots: connections
      .filter(({ type }) => type === ArticleResourceType.Planned)
      .flatMap(({ articleResourceId, resourceId }) =>
        planned
          .filter((slot) => slot.resourceId === resourceId)
          .map(({ resourceSlotId }) => ({ articleResourceId, resourceSlotId, createdDate })),
      ),
    orders,
  };
}
