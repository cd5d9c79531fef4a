import { fieldsOf, FieldType, isChoice, isDate } from '../../../records/field.ts';
import { filterEntries } from '../../../records/field-filter.ts';
import {
  type ContentFilterRule,
  readFieldGroups,
  readRules,
  type StoredField,
  type StoredFieldGroup,
} from '../../../records/field-records.ts';
import { camelCase } from '../../../records/key-case.ts';
import type { Records } from '../../engine/records.ts';
import { type Call, Refusal } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { accessTo, visiblePart } from './contact-access.ts';

const SEARCHED = ['contactNumber', 'name', 'lastName', 'city', 'emailAddress', 'phoneNumber'];
const { compare } = new Intl.Collator('sv', { numeric: true });

/** "LastName desc,Name" */
export function sorted(contacts: readonly Json[], by = 'Name'): readonly Json[] {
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

/** The contacts of one register that a query asks for. What a person may not read is not searched for them either. */
export function found(all: readonly Json[], call: Call): readonly Json[] {
  const { searchTerm = '', filter, showOnlyActive } = call.query;
  const registerId = all[0]?.['contactRegisterId'];
  if (registerId === undefined) return all;
  const isEntrusted = accessTo(registerId, call).rights.read;
  const term = searchTerm.trim().toLowerCase();
  const isFound = (contact: Json) => {
    const visible = isEntrusted ? contact : visiblePart(contact, call);
    return SEARCHED.map((field) => visible[field] ?? '')
      .join(' ')
      .toLowerCase()
      .includes(term);
  };
  const active = showOnlyActive === 'true' ? all.filter((contact) => contact['isActive'] !== false) : all;
  return passing(term ? active.filter(isFound) : active, filter, registerId, isEntrusted, call.api);
}

/** Those that pass the rules on the custom fields. */
function passing(
  contacts: readonly Json[],
  filter: string | undefined,
  registerId: unknown,
  isEntrusted: boolean,
  api: Records,
): readonly Json[] {
  const rules = readRules('classification', readFilter(filter)).map((rule) => ({
    ...rule,
    term: isText(rule) ? rule.term.toLowerCase() : rule.term,
  }));
  if (!rules.length) return contacts;
  const fields = customFields(registerId, api).filter(
    ({ isHidden, isSearchable }) => isEntrusted || (isSearchable && !isHidden),
  );
  const texts = new Set(fields.filter(isText).map(({ fieldId }) => fieldId));
  const valueOf = ({ contactId }: Json, fieldId: number) => {
    const content = api.where('classificationcontent', 'contactId', contactId)[0];
    const values = content
      ? api.where('classificationcontentvalues', 'classificationContentId', content['classificationContentId'])
      : [];
    const value = String(values.find((each) => each['classificationFieldId'] === fieldId)?.['value'] ?? '');
    return texts.has(fieldId) ? value.toLowerCase() : value;
  };
  return filterEntries(contacts, rules, fields, valueOf, true);
}
const isText = (field: { readonly fieldType: FieldType }): boolean =>
  !isChoice(field) && !isDate(field) && field.fieldType !== FieldType.Numeric;
function readFilter(filter?: string): ContentFilterRule<'classification'>[] {
  try {
    const rules: unknown = JSON.parse(filter || '[]');
    return Array.isArray(rules) ? (rules as ContentFilterRule<'classification'>[]) : [];
  } catch {
    throw new Refusal(400, 'The filter cannot be read');
  }
}

/** The register's custom fields, in their order. */
export function customFields(registerId: unknown, api: Records) {
  const groups = api
    .where('classifications', 'contactRegisterId', registerId)
    .flatMap((classification) => api.ownedBy('classifications', classification, 'classificationfieldgroups'))
    .map((group) => ({
      ...(group as unknown as StoredFieldGroup<'classification'>),
      fields: api.ownedBy(
        'classificationfieldgroups',
        group,
        'classificationfields',
      ) as StoredField<'classification'>[],
    }));
  return fieldsOf(readFieldGroups('classification', groups));
}
