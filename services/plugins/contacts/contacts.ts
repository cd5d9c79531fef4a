import { insidePlugin, requireUser } from '../../backend/rights.ts';
import { now } from '../../clock.ts';
import type { Api } from '../../engine/api.ts';
import {
  type Call,
  FILES,
  many,
  one,
  parts,
  Refusal,
  requireName,
  type Resource,
  signedIn,
  single,
  uploadedName,
} from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import {
  accessTo,
  editablePart,
  guardContact,
  guardRegister,
  hasField,
  refuse,
  visiblePart,
} from './contact-access.ts';
import { importContacts, importPersons, nextNumber } from './contact-import.ts';
import { coordinates } from './contact-positions.ts';
import { found, sorted } from './contact-search.ts';
import { coupons, withoutCoupon } from './coupons.ts';

const ALL_VALUES = { classificationContent: { values: {} } };
const contactOf = ({ contactId }: Json, api: Api): Json => {
  const contact = api.get('contacts', contactId);
  if (!contact) throw new Refusal(404);
  return contact;
};
/** By its number a contact is known, to an import for one. Two that were stored with the same keep it. */
function requireOwnNumber({ contactNumber, contactRegisterId }: Json, { api }: Call, before?: Json): void {
  if (!contactNumber || String(contactNumber) === String(before?.['contactNumber'])) return;
  const others = api.where('contacts', 'contactRegisterId', before?.['contactRegisterId'] ?? contactRegisterId);
  if (others.some((other) => String(other['contactNumber']) === String(contactNumber))) {
    throw new Refusal(409, `The contact number ${String(contactNumber)} is taken`);
  }
}
/** What a contact has in the custom fields. */
const contentOf = ({ contactId }: Json, api: Api): Json | undefined =>
  api.where('classificationcontent', 'contactId', contactId)[0];

/** Registers of people and companies, with their custom fields. */
export const contacts: Record<string, Resource> = {
  ...coupons,
  contactregisters: {
    record: 'ContactRegister',
    parent: 'applets',
    parentKey: 'appletGuid',
    isPublic: true,
    relations: { classifications: many('classifications'), contacts: many('contacts') },
    guard: guardRegister,
    prepare({ appletGuid, name, settings }, _call, before) {
      if (name !== undefined) requireName({ name }, 'A contact register needs a name');
      return { appletGuid: before?.['appletGuid'] ?? appletGuid, name, settings, lastModifiedDate: now() };
    },
    saved(register, { api, method }) {
      // No screen makes the record that a register's custom fields belong to.
      const { contactRegisterId, name } = register;
      if (method === 'POST') api.add('classifications', { contactRegisterId, name });
      return register;
    },
    /** Its shops go on without one. */
    dropped({ contactRegisterGuid }, records) {
      for (const shop of records.where('shops', 'contactRegisterGuid', contactRegisterGuid)) {
        records.update('shops', shop, { contactRegisterGuid: null });
      }
    },
    actions: {
      'GET …/next': (call) => {
        const { contactRegisterId } = call.api.find('contactregisters', call.args[0]!, call);
        guardContact('create', { contactRegisterId }, call);
        return nextNumber(contactRegisterId, call);
      },
    },
  },
  classifications: {
    record: 'Classification',
    parent: 'contactregisters',
    relations: { fieldGroups: parts('classificationfieldgroups') },
    prepare: (classification, _call, before) =>
      before ? { ...classification, contactRegisterId: before['contactRegisterId'] } : classification,
  },
  classificationfieldgroups: {
    record: 'ClassificationFieldGroup',
    parent: 'classifications',
    order: 'sortOrder',
    relations: { fields: parts('classificationfields') },
  },
  classificationfields: {
    record: 'ClassificationField',
    parent: 'classificationfieldgroups',
    order: 'sortOrder',
    relations: { values: many('classificationcontentvalues') },
  },

  contacts: {
    record: 'Contact',
    parent: 'contactregisters',
    isPublic: true,
    relations: { classificationContent: single('classificationcontent') },
    guard: guardContact,
    select(all, call) {
      const { couponGuid, sort } = call.query;
      const matches = found(all, call);
      if (couponGuid) return sorted(withoutCoupon(matches, couponGuid, call));
      return sorted(matches, sort === 'null' ? undefined : sort || undefined);
    },
    // The values that screens send along are stored by the request that follows.
    prepare({ values: _values, classificationContentId: _id, contactRegisterGuid: _guid, ...contact }, call, before) {
      if (contact['name'] !== undefined) requireName(contact, 'A contact needs a name');
      if (!before) {
        requireOwnNumber(contact, call);
        return { isActive: true, ...contact, lastModifiedDate: now() };
      }
      if (contact['contactRegisterId'] !== undefined && contact['contactRegisterId'] !== before['contactRegisterId']) {
        throw new Refusal(400, 'This contact belongs to another register');
      }
      const changes = editablePart(contact, before, call);
      requireOwnNumber(changes, call, before);
      return { ...changes, lastModifiedDate: now() };
    },
    saved: (contact, call) => call.api.expand('contacts', contact, call, ALL_VALUES, true),
    derive(contact, call) {
      const { api } = call;
      const content = contentOf(contact, api);
      const { contactRegisterGuid } = api.get('contactregisters', contact['contactRegisterId']) ?? {};
      const classificationContentId = content?.['classificationContentId'] ?? null;
      return visiblePart({ ...contact, contactRegisterGuid, classificationContentId, filesBaseUrl: FILES }, call);
    },
    actions: {
      'GET user': (call) => {
        signedIn(call);
        const { contactRegisterId } = call.api.find('contactregisters', call.args[0] ?? '', call);
        const { own } = accessTo(contactRegisterId, call);
        const mine = call.api.where('contacts', 'contactRegisterId', contactRegisterId);
        const ofRegister = mine.filter(({ contactId }) => own.has(contactId));
        const { sort } = call.query;
        const shown = sorted(found(ofRegister, call), sort === 'null' ? undefined : sort || undefined);
        return call.api.list('contacts', shown, call);
      },
      'GET coordinates': coordinates,
      'POST import': importContacts,
      'POST upload': uploadedName,
    },
  },
  classificationcontent: {
    record: 'ClassificationContent',
    parent: 'contacts',
    relations: {
      values: parts('classificationcontentvalues', { by: 'classificationFieldId', isPartial: true }),
    },
    // It is a part of its contact: whoever may change that one adds and changes it, and who makes one begins it.
    guard(right, content, call) {
      const contact = contactOf(content, call.api);
      const isFirst = right === 'create' && !contentOf(contact, call.api);
      if (isFirst && accessTo(contact['contactRegisterId'], call).rights.create) return;
      guardContact(right === 'read' ? 'read' : 'edit', contact, call);
    },
    isSame: (content, { api }) => contentOf(content, api),
    prepare: ({ filesBaseUrl: _url, ...content }, _call, before) =>
      before ? { ...content, contactId: before['contactId'] } : content,
    saved(content, call) {
      // Somebody may have been shown a field that its designer has taken away meanwhile.
      const values = (content['values'] as Json[]).filter((value) => {
        const isKnown = call.api.get('classificationfields', value['classificationFieldId']);
        if (!isKnown) call.api.drop('classificationcontentvalues', value);
        return isKnown;
      });
      return call.api.expand('classificationcontent', { ...content, values }, call);
    },
    derive: (content) => ({ ...content, filesBaseUrl: FILES }),
    actions: { 'POST upload': uploadedName },
  },
  classificationcontentvalues: {
    record: 'ClassificationContentValue',
    parent: 'classificationcontent',
    relations: { field: one('classificationfields') },
    guard(right, value, call) {
      const content = call.api.get('classificationcontent', value['classificationContentId']);
      const field = call.api.get('classificationfields', value['classificationFieldId']);
      if (!content) throw new Refusal(404);
      if (!hasField(right === 'read' ? 'read' : 'edit', field, contactOf(content, call.api), call)) refuse(call);
    },
    prepare(value, call, before) {
      const content = call.api.get('classificationcontent', value['classificationContentId'])!;
      const field = call.api.get('classificationfields', value['classificationFieldId']);
      // Nobody would read an answer to a field that is gone. What was stored before keeps no contact from being saved.
      if (!field && !before && (value['value'] ?? '') !== '') {
        throw new Refusal(409, 'The register no longer has all of these fields');
      }
      const contact = contactOf(content, call.api);
      const isBegun = !before && accessTo(contact['contactRegisterId'], call).rights.create;
      // What a person may not write stays as it is stored.
      if (field && !isBegun && !hasField('edit', field, contact, call)) return before ?? { ...value, value: '' };
      return { ...value, value: String(value['value'] ?? '') };
    },
  },

  contactpersons: {
    record: 'ContactPerson',
    parent: 'contacts',
    guard: insidePlugin('contacts'),
    prepare(person, call, before) {
      const contact = contactOf(before ?? person, call.api);
      const register = call.api.get('contactregisters', contact['contactRegisterId'])!;
      const applet = call.api.byGuid('applets', register['appletGuid']);
      requireUser(person, before, applet, call); // who will find the contact in the app
      return {
        ...person,
        contactId: contact['contactId'],
        appletGuid: register['appletGuid'],
        lastModifiedDate: now(),
      };
    },
    actions: { 'POST import': importPersons },
  },
  contactnotes: {
    record: 'ContactNote',
    parent: 'contacts',
    guard: insidePlugin('contacts'),
    select: (notes) => notes.toReversed(),
    prepare: (note, _call, before) => (before ? { ...note, contactId: before['contactId'] } : note),
  },
};
