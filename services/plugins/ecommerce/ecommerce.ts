/*
 * Sets out the records of a shop and the checks and shaping they go through. The prepare functions
 * turn what is sent into what is stored: they check names, amounts and whether linked records
 * belong together, and they hold an existing record to its parent. The derive functions shape what
 * is shown. Booking follows one chain: an article has connections, each connection names a
 * resource, and slots belong to that resource. Free and planned times are worked out per
 * connection, and non-members get them without customers' names. The order records are spread into
 * the same table.
 */
import { appletOf, asPart, hasPluginRight, insidePlugin, ofPlugin } from '../../backend/rights.ts';
import { lengthOf } from '../../clock.ts';
import type { Api } from '../../engine/api.ts';
import { withKnownKeys } from '../../engine/names.ts';
import {
  type Call,
  derived,
  FILES,
  many,
  one,
  parts,
  Refusal,
  requireAmounts,
  requireName,
  requirePeriod,
  type Resource,
  uploadedName,
} from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { dateText, freeTimes, hasBegun, minutesOf, plannedSlots, within } from './booking-times.ts';
import { contacts } from '../contacts/contacts.ts';
import { orders } from './orders.ts';

const isEntrusted = insidePlugin('ecommerce');
/** Customers see what an open applet sells; times and connections are set up by whoever may edit. */
const isOnSale = ofPlugin('ecommerce');
const isSetUp = asPart(isEntrusted);
/**
 * Tells how much may be shown, not whether the call may go on: the callers in this module use the
 * answer to leave out fields, names or past times, and refuse nobody by it.
 */
const isMember = (applet: Json | undefined, call: Call) => hasPluginRight('read', applet, call, 'ecommerce');

/** The connection that an address names, with whether the person may know who has booked its times. */
function connectionOf(call: Call): { connection: Json; knowsCustomers: boolean } {
  const { api, args } = call;
  const connection = api.find('articleresources', args[0] ?? '', call);
  api.requireRead('articleresources', connection, call);
  return { connection, knowsCustomers: isMember(appletOf('articleresources', connection, call), call) };
}
const named =
  (what: string): NonNullable<Resource['prepare']> =>
  (record, _call, before) => {
    // The check sees the stored record with the sent one laid over it. An update that leaves the
    // name out is judged by the stored name, while an empty name that is sent replaces it and is
    // judged itself.
    requireName({ ...before, ...record }, `${what} needs a name`);
    // An update keeps the stored shop whatever was sent, so that a record can't move to another
    // shop and leave its links behind. A new record has nothing stored and keeps the shop it came
    // with.
    return before ? { ...record, shopId: before['shopId'] } : record;
  };
const withFiles = (record: Json): Json => ({ ...record, filesBaseUrl: FILES });
/** Visitors read the resource of a connection, but not the list of all. */
const resource = derived('shopresources', ({ resourceId }, { api }) => api.get('shopresources', resourceId));

/** Shops: what they sell, and the times on which boats, rooms and people are booked. */
export const ecommerce: Record<string, Resource> = {
  ...orders,
  // A shop's customers stand in the registers of the contacts plug-in.
  contactregisters: contacts['contactregisters']!,
  contacts: contacts['contacts']!,

  shops: {
    record: 'Shop',
    parent: 'applets',
    parentKey: 'appletGuid',
    isPublic: true,
    guard: isOnSale,
    prepare(shop, call, before) {
      // On an update the stored applet counts, not the sent one; otherwise a register could be
      // matched against an applet that the shop isn't in.
      const { appletGuid } = before ?? shop;
      const { contactRegisterGuid } = shop;
      if (contactRegisterGuid) {
        const register = call.api.byGuid('contactregisters', contactRegisterGuid);
        // A guid that finds no register gives undefined here, and gets the same answer as a
        // register of another applet.
        if (register?.['appletGuid'] !== appletGuid) throw new Refusal(400, 'There is no such contact register');
      }
      return { ...named('A shop')(shop, call, before), appletGuid };
    },
    derive(shop, call) {
      if (isMember(call.api.parentOf('shops', shop), call)) return shop;
      // These two serve the letters that confirmOrder sends, as sender and as frame. Visitors get
      // the rest of the shop.
      const { emailAddress: _address, emailTemplate: _template, ...shown } = shop;
      return shown;
    },
  },
  articles: {
    record: 'Article',
    parent: 'shops',
    isPublic: true,
    relations: { articleResources: many('articleresources') },
    guard: isOnSale,
    prepare(article, call, before) {
      // A missing price counts as 0 and passes. Text passes when it reads as a number: "12.5"
      // does, "12,50" becomes NaN and is refused.
      if (!Number.isFinite(Number(article['price'] ?? 0))) throw new Refusal(400, 'The price must be a number');
      return named('An article')(article, call, before);
    },
    derive: withFiles,
    actions: { 'POST upload': uploadedName },
  },
  shopresources: {
    address: 'resources',
    record: 'Resource',
    parent: 'shops',
    relations: { articleResources: many('articleresources') },
    guard: isEntrusted,
    prepare: named('A resource'),
    derive: withFiles,
    actions: { 'POST upload': uploadedName },
  },

  articleresources: {
    record: 'ArticleResource',
    parent: 'articles',
    isPublic: true,
    relations: { article: one('articles'), resource },
    guard: isOnSale,
    /** Of an article, or of a resource: the address has the guid of either. */
    list(call) {
      const { api, args } = call;
      const article = api.byGuid('articles', args[0]);
      const name = article ? 'articles' : 'shopresources';
      const owner = article ?? api.find(name, args[0] ?? '', call);
      // Read access is asked for under the kind that was found, because articles and resources
      // have different guards.
      api.requireRead(name, owner, call);
      return api.ownedBy(name, owner, 'articleresources');
    },
    prepare(connection, { api }, before) {
      // An update may send just one of the two ids. The other comes from the stored connection, so
      // that the pair is compared as it will stand afterwards.
      const { articleId, resourceId } = { ...before, ...connection };
      const shopOf = (name: string, id: unknown) => api.get(name, id)?.['shopId'];
      const isSameShop = shopOf('articles', articleId) === shopOf('shopresources', resourceId);
      if (!isSameShop) throw new Refusal(400, 'There is no such resource in this shop');
      requireAmounts({ duration: connection['duration'] }, before);
      return connection;
    },
  },
  articleresourceslotrules: {
    record: 'ArticleResourceSlotRule',
    parent: 'articleresources',
    guard: isSetUp,
    actions: {
      'GET free': (call) => {
        const { connection, knowsCustomers } = connectionOf(call);
        const { startDate, endDate } = call.query;
        const times = freeTimes(connection, startDate, endDate, call.api);
        // The name is taken off because takePlace puts the customer's name into that of a slot it
        // makes. Members get the times unfiltered, including those that have begun.
        return knowsCustomers ? times : times.filter((time) => !hasBegun(time)).map(({ name: _name, ...time }) => time);
      },
      /** The whole week at once: what a list leaves out is gone. */
      'POST …/': (call) => {
        const { api, args, body } = call;
        const connection = api.find('articleresources', args[0]!, call);
        // The rules hang on the connection, so the right to edit is asked of the connection
        // itself, before the body is looked at.
        isSetUp('edit', connection, call, 'articleresources');
        if (!Array.isArray(body)) throw new Refusal(400, 'The body must be a list of rules');
        const { articleResourceId } = connection;
        // The connection's id comes last and overrides one sent in a rule, so no rule can end up
        // under another connection.
        const rules = body.map((rule): Json => ({ ...withKnownKeys(rule), articleResourceId }));
        // The whole list is checked before the first old rule is dropped. A rule that ends when it
        // starts, or earlier, is refused while the stored week is still untouched. An empty list
        // passes and clears the week.
        for (const { startTime, endTime } of rules) {
          if (minutesOf(endTime, true) <= minutesOf(startTime)) {
            throw new Refusal(400, `${endTime} does not come after ${startTime}`);
          }
        }
        for (const rule of api.ownedBy('articleresources', connection, 'articleresourceslotrules')) {
          api.drop('articleresourceslotrules', rule);
        }
        return rules.map((rule) => api.add('articleresourceslotrules', rule));
      },
    },
  },
  articleresourceslots: {
    record: 'ArticleResourceSlot',
    parent: 'articleresources',
    relations: { articleResource: one('articleresources'), resourceSlot: one('resourceslots') },
    guard: isSetUp,
    // A link is known by its pair of ids: one slot may be linked to several connections, but a
    // second link with the same connection is the same link.
    isSame: ({ articleResourceId, resourceSlotId }, { api }) =>
      api
        .where('articleresourceslots', 'resourceSlotId', resourceSlotId)
        .find((link) => link['articleResourceId'] === articleResourceId),
    prepare(link, { api, body }, before) {
      const connection = api.get('articleresources', link['articleResourceId'] ?? before?.['articleResourceId']);
      const { resourceSlot } = withKnownKeys(body);
      // A slot nested in the body is written here, before the link, because the link needs its id.
      // Without one, the link refers to a slot that exists already: the sent id first, then the
      // stored one.
      const slot = resourceSlot
        ? savedSlot(withKnownKeys(resourceSlot), before, api)
        : api.get('resourceslots', link['resourceSlotId'] ?? before?.['resourceSlotId']);
      if (!connection || slot?.['resourceId'] !== connection['resourceId']) {
        throw new Refusal(400, 'This time belongs to another resource');
      }
      return { ...link, resourceSlotId: slot!['resourceSlotId'] };
    },
    actions: {
      /** What customers can book: the name of a time that an order has made is that of its customer. */
      'GET resourceslots': (call) => {
        const { connection, knowsCustomers } = connectionOf(call);
        const { startDate, endDate } = call.query;
        return within(plannedSlots(connection, call.api), startDate, endDate).map(
          ({ resourceSlotId, resourceId, name, isOrdered, startDate, endDate, capacity, reservations }) => {
            // Slots that staff have planned keep their names for everybody, such as "Evening
            // sauna". The isOrdered mark is used for this choice and left out of the answer.
            const shown = isOrdered && !knowsCustomers ? '' : name;
            return { resourceSlotId, resourceId, name: shown, startDate, endDate, capacity, reservations };
          },
        );
      },
      'GET find': (call) => {
        const { api, args } = call;
        const slot = api.find('resourceslots', args[0] ?? '', call);
        api.requireRead('resourceslots', slot, call);
        const [oldest] = api.ownedBy('resourceslots', slot, 'articleresourceslots');
        if (!oldest) throw new Refusal(404, 'No article can be booked at this time');
        return oldest;
      },
    },
  },
  resourceslots: {
    record: 'ResourceSlot',
    parent: 'shopresources',
    relations: { articleResourceSlots: parts('articleresourceslots', { by: 'articleResourceId' }), resource },
    guard: isEntrusted,
    // A bound that isn't asked for is left wide open: the start falls back to 1970-01-01 and the
    // end to 9999-12-31, so a call without dates covers that whole range.
    select: (slots, { query: { startDate, endDate } }) =>
      within(slots, startDate ?? new Date(0).toISOString(), endDate ?? '9999-12-31'),
    prepare: (slot, _call, before) => preparedSlot(slot, before),
    // The length is worked out from the slot at each reading. preparedSlot throws away a length
    // that is sent back, so it can't come to disagree with the dates.
    derive: ({ isOrdered: _isOrdered, ...slot }) => ({ ...slot, length: lengthOf(slot) }),
    /** Whoever has booked it comes all the same: their order keeps when and where. */
    dropped(slot, records, owner) {
      const formerSlot = { ...slot, resource: owner ?? records.get('shopresources', slot['resourceId']) };
      // The lines keep their resourceSlotId, which no longer finds anything. The resourceSlot
      // relation of an order line then falls back on this copy.
      for (const line of records.where('orderitems', 'resourceSlotId', slot['resourceSlotId'])) {
        records.update('orderitems', line, { formerSlot });
      }
    },
  },
};

/** The slot that is written with its connection. It has no name of its own. */
function savedSlot(sent: Json, link: Json | undefined, api: Api): Json {
  // The slot to update is found through the stored link. An id sent inside the slot is dropped
  // below, so it can't steer the write to another slot.
  const before = link && api.get('resourceslots', link['resourceSlotId']);
  const { resourceSlotId: _id, resourceSlotGuid: _guid, ...slot } = sent;
  if (before) return api.update('resourceslots', before, preparedSlot(slot, before));
  return api.add('resourceslots', { name: '', description: '', type: 2, ...preparedSlot(slot) });
}
function preparedSlot({ length: _length, isSameDay: _isSameDay, color: _color, ...slot }: Json, before?: Json): Json {
  const { startDate, endDate } = { ...before, ...slot };
  // What is sent wins, then what is stored, then 0. With a stored capacity of 8, an update that
  // sends only reservations of 3 gives 8 and 3; a new slot with neither gives 0 and 0.
  const [capacity, reservations] = ['capacity', 'reservations'].map((key) => Number(slot[key] ?? before?.[key] ?? 0));
  // A slot stays with its resource for good, since links to it were accepted because their
  // connections have that same resource.
  const resourceId = before?.['resourceId'] ?? slot['resourceId'];
  requirePeriod(slot, before);
  requireAmounts({ capacity, reservations }, before);
  return { ...slot, resourceId, startDate: dateText(startDate), endDate: dateText(endDate), capacity, reservations };
}
