import type { Contact, ContactRegister } from '../../../records/contact.ts';
import {
  contactKeys,
  CONTACTS_WIDGET_DEFAULTS,
  type ContactsWidgetSettings,
  listedKeys,
  paneFields,
  ShowContacts,
} from '../../../records/contact-widget.ts';
import { appletUsersOf } from '../../backend/members.ts';
import { placedWidgets } from '../../backend/placed-widgets.ts';
import { hasPluginRight, type Rights } from '../../backend/rights.ts';
import { type Call, Refusal, type Right, signedIn } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';

/** What a placed contacts widget lets people do with the contacts of its register. */
interface Showing {
  /** Everybody's contacts, or only one's own. */
  readonly isForAll: boolean;
  readonly showsOnlyActive: boolean;
  readonly shown: ReadonlySet<string>;
  /** Contacts open: all custom fields show, not only those in the list. */
  readonly isOpen: boolean;
  readonly editable: ReadonlySet<string>;
  readonly allowsEdit: boolean;
  readonly showsCoupons: boolean;
}
interface Access {
  readonly rights: Rights;
  readonly showings: readonly Showing[];
  /** The ids of the contacts that belong to the person who asks. */
  readonly own: ReadonlySet<unknown>;
}
/** What every contact tells of itself, and where its files lie. */
const PLAIN = ['contactId', 'contactGuid', 'contactRegisterId', 'contactRegisterGuid', 'filesBaseUrl', 'type'];

/** By request and register: found out once, not for each of 20,000 contacts. */
const known = new WeakMap<object, Map<unknown, Access>>();
export function accessTo(registerId: unknown, call: Call): Access {
  let registers = known.get(call.refusals);
  if (!registers) known.set(call.refusals, (registers = new Map()));
  let access = registers.get(registerId);
  if (!access) registers.set(registerId, (access = findAccess(registerId, call)));
  return access;
}
function findAccess(registerId: unknown, call: Call): Access {
  const register = call.api.get('contactregisters', registerId);
  if (!register) throw new Refusal(404);
  const applet = call.api.byGuid('applets', register['appletGuid']);
  const has = (right: Right) => hasPluginRight(right, applet, call, 'contacts');
  return {
    rights: { read: has('read'), create: has('create'), edit: has('edit'), delete: has('delete') },
    showings: showingsOf(register, applet, call),
    own: ownContacts(registerId, call),
  };
}
function widgetsOf(applet: Json | undefined, { api }: Call): ContactsWidgetSettings[] {
  return applet ? placedWidgets('contacts-widget', applet, api) : [];
}
function showingsOf(register: Json, applet: Json | undefined, call: Call): Showing[] {
  return widgetsOf(applet, call)
    .filter(({ contactRegisterName }) => contactRegisterName === register['name'])
    .map((placed) => {
      const settings = { ...CONTACTS_WIDGET_DEFAULTS, ...placed };
      const isOpen = !!settings.allowView;
      const viewed = isOpen ? contactKeys(paneFields('view', placed)) : [];
      const mapped: (keyof Contact)[] = settings.showMap ? ['latitude', 'longitude'] : [];
      return {
        isForAll: settings.showContacts !== ShowContacts.User,
        showsOnlyActive: !!settings.showOnlyActiveContacts,
        shown: new Set([...listedKeys(paneFields('list', placed)), ...viewed, ...mapped]),
        isOpen,
        editable: new Set(contactKeys(paneFields('edit', placed))),
        allowsEdit: isOpen && !!settings.allowEdit,
        showsCoupons: isOpen && !!settings.showCoupons,
      };
    });
}
/** One's own contacts have one's e-mail address, or a person who is linked to one's account. */
function ownContacts(registerId: unknown, call: Call): ReadonlySet<unknown> {
  const { api, user } = call;
  if (!user) return new Set();
  const email = String(user['email'] ?? '').toLowerCase();
  const isMine = ({ emailAddress }: Json) =>
    !!email &&
    String(emailAddress ?? '')
      .trim()
      .toLowerCase() === email;
  const mine = api.where('contacts', 'contactRegisterId', registerId).filter(isMine);
  const persons = appletUsersOf(call).flatMap(({ appletUserGuid }) =>
    api.where('contactpersons', 'appletUserGuid', appletUserGuid),
  );
  return new Set([...mine, ...persons].map(({ contactId }) => contactId));
}

export function refuse(call: Call): never {
  signedIn(call);
  throw new Refusal(403, 'You have no right to do this');
}

/** The widgets that show a contact to the person who asks. */
function showingsFor(contact: Json, { showings, own }: Access): readonly Showing[] {
  const isOwn = own.has(contact['contactId']);
  return showings.filter(
    ({ isForAll, showsOnlyActive }) => isOwn || (isForAll && !(showsOnlyActive && contact['isActive'] === false)),
  );
}
/** Contacts are for those to whom they are entrusted. Others have their own, and what the applet's widgets offer. */
export function guardContact(right: Right, contact: Json, call: Call): void {
  const access = accessTo(contact['contactRegisterId'], call);
  if (access.rights[right]) return;
  const { contactId } = contact;
  if (right === 'read') {
    if (contactId === undefined ? access.showings.length : access.own.has(contactId)) return;
    if (showingsFor(contact, access).length) return;
  }
  if (right === 'edit' && call.user && showingsFor(contact, access).some(({ allowsEdit }) => allowsEdit)) return;
  refuse(call);
}
/** The coupons of a contact are for its own person, who uses them where a widget shows them. */
export function guardCoupons(right: 'read' | 'edit', contact: Json, call: Call): void {
  const access = accessTo(contact['contactRegisterId'], call);
  if (access.rights[right]) return;
  const isOwn = access.own.has(contact['contactId']);
  const isShown = showingsFor(contact, access).some(({ showsCoupons }) => showsCoupons);
  if (!isOwn || (right === 'edit' && !isShown)) refuse(call);
}

/** The part of a contact that the person may read. */
export function visiblePart(contact: Json, call: Call): Json {
  const access = accessTo(contact['contactRegisterId'], call);
  if (access.rights.read || access.own.has(contact['contactId'])) return contact;
  const shown = showingsFor(contact, access).map((showing) => showing.shown);
  const isShown = (key: string) =>
    PLAIN.includes(key) || key.startsWith('classificationContent') || shown.some((keys) => keys.has(key));
  return Object.fromEntries(Object.entries(contact).filter(([key]) => isShown(key)));
}
/** What of a changed contact is stored: people without the right change what a widget lets them. */
export function editablePart(contact: Json, before: Json, call: Call): Json {
  const access = accessTo(before['contactRegisterId'], call);
  if (access.rights.edit) return contact;
  // By its address a contact is known for somebody's own: who could write theirs into it would take it over.
  const { emailAddress = before['emailAddress'] } = contact;
  if (!access.own.has(before['contactId']) && (emailAddress || null) !== (before['emailAddress'] || null)) {
    throw new Refusal(403, 'Only the person whose contact this is can change its e-mail address');
  }
  const offers = showingsFor(before, access).filter(({ allowsEdit }) => allowsEdit);
  return Object.fromEntries(
    Object.entries(contact).filter(([key]) => offers.some(({ editable }) => editable.has(key))),
  );
}
/** Whether the person may read, or write, what a contact has in a custom field. */
export function hasField(right: 'read' | 'edit', field: Json | undefined, contact: Json, call: Call): boolean {
  const access = accessTo(contact['contactRegisterId'], call);
  if (access.rights[right] || (right === 'read' && access.own.has(contact['contactId']))) return true;
  if (!field || field['isHidden']) return false;
  return showingsFor(contact, access).some(({ isOpen, allowsEdit }) =>
    right === 'edit' ? allowsEdit : isOpen || field['isList'],
  );
}

/** Who sees a register: those with the right, and visitors of the pages on which a widget shows it. */
export function guardRegister(right: Right, register: Json, call: Call): void {
  const applet = call.api.byGuid('applets', register['appletGuid']);
  if (hasPluginRight(right, applet, call, 'contacts')) return;
  const { contactRegisterId, name } = register as unknown as Partial<ContactRegister>;
  if (right === 'read' && contactRegisterId && accessTo(contactRegisterId, call).own.size) return;
  const isShown = widgetsOf(applet, call).some(
    ({ contactRegisterName }) => name === undefined || contactRegisterName === name,
  );
  if (right !== 'read' || !isShown) refuse(call);
}
