import { insidePlugin } from '../backend/rights.ts';
import { camelCase } from '../engine/names.ts';
import { FILES, many, one, parts, type Resource, single, uploadedName } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';

const SEARCHED = ['contactNumber', 'name', 'lastName', 'city', 'emailAddress', 'phoneNumber'];

const { compare } = new Intl.Collator('sv', { numeric: true });
/** "LastName desc,Name" */
function sorted(contacts: readonly Json[], by = 'Name'): readonly Json[] {
  const fields = by.split(',').map((text) => text.split(' '));
  const rows = contacts.map((contact) => ({
    contact,
    texts: fields.map(([field = '']) => String(contact[camelCase(field)] ?? '')),
  }));
  rows.sort((a, b) => {
    for (const [index, [, direction]] of fields.entries()) {
      const difference = compare(a.texts[index]!, b.texts[index]!);
      if (difference) return direction === 'desc' ? -difference : difference;
    }
    return 0;
  });
  return rows.map(({ contact }) => contact);
}

/** Registers of people and companies, each with its own fields. */
export const contacts: Record<string, Resource> = {
  contactregisters: {
    record: 'ContactRegister',
    parent: 'applets',
    parentKey: 'appletGuid',
    relations: { classifications: many('classifications'), contacts: many('contacts') },
    guard: insidePlugin('contacts'),
    saved(register, { api, method }) {
      // No screen makes a register's set of fields.
      const { contactRegisterId, name } = register;
      if (method === 'POST') api.add('classifications', { contactRegisterId, name });
      return register;
    },
  },
  classifications: {
    record: 'Classification',
    parent: 'contactregisters',
    relations: { fieldGroups: parts('classificationfieldgroups') },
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
    relations: { classificationContent: single('classificationcontent') },
    select(all, { query }) {
      const term = (query['searchTerm'] ?? '').toLowerCase();
      const isFound = (contact: Json) =>
        SEARCHED.map((field) => contact[field])
          .join(' ')
          .toLowerCase()
          .includes(term);
      const found = all.filter(
        (each) => isFound(each) && !(query['showOnlyActive'] === 'true' && each['isActive'] === false),
      );
      return sorted(found, query['sort'] === 'null' ? undefined : query['sort'] || undefined);
    },
    derive: (contact) => ({ ...contact, filesBaseUrl: FILES }),
    actions: { 'POST upload': uploadedName },
  },
  classificationcontent: {
    record: 'ClassificationContent',
    parent: 'contacts',
    relations: {
      values: parts('classificationcontentvalues', { by: 'classificationFieldId', isPartial: true }),
    },
    isSame: ({ contactId }, { api }) => api.where('classificationcontent', 'contactId', contactId)[0],
    derive: (content) => ({ ...content, filesBaseUrl: FILES }),
    actions: { 'POST upload': uploadedName },
  },
  classificationcontentvalues: {
    record: 'ClassificationContentValue',
    parent: 'classificationcontent',
    relations: { field: one('classificationfields') },
  },
};
