import {
  type AddressKind,
  type Contact,
  type ContactRegister,
  ContactType,
  type OptionalContactField,
  registerSettings,
} from '@velko/records/contact';

/** What the fields of a contact are called, by their names in the record. */
const TEXTS = {
  contactNumber: 'contact-properties.component.html.Contact number',
  name: 'contact-properties.component.html.Name',
  lastName: 'contact-properties.component.html.Last name',
  type: 'contact-properties.component.html.Type',
  legalNumber: 'contact-properties.component.html.Legal number',
  phoneNumber: 'contact-properties.component.html.Phone number',
  emailAddress: 'contact-properties.component.html.Email address',
  homePage: 'contact-properties.component.html.Homepage',
  note: 'contact-properties.component.html.Note',
  tags: 'contact-properties.component.html.Tags',
  map: 'contact-properties.component.html.Map',
  image: 'contact-properties.component.html.Image',
  activationDate: 'contact-properties.component.html.Activation date',
  inactivationDate: 'contact-properties.component.html.Inactivation date',
  inactivationReason: 'contact-properties.component.html.Inactivation reason',
} as const;
export type NamedField = keyof typeof TEXTS;

const OWN_NAMES: Partial<Record<NamedField, OptionalContactField>> = {
  contactNumber: 'ContactNumber',
  image: 'Image',
  activationDate: 'ActivationDate',
  inactivationDate: 'InactivationDate',
  inactivationReason: 'InactivationReason',
};

/** A translation key, or the register's own word for the field. What a name or number is depends on the contact. */
export function contactText(
  field: NamedField,
  register?: Pick<ContactRegister, 'settings'>,
  type?: Contact['type'],
): string {
  const ownName = OWN_NAMES[field];
  const own = ownName && register && registerSettings(register).translations[ownName];
  if (own) return own;
  if (field === 'name' && Number(type) === ContactType.Person) return 'contact-properties.component.html.First name';
  if (field === 'legalNumber' && Number(type) === ContactType.Person)
    return 'contact-properties.component.html.Personal number';
  if (field === 'legalNumber' && Number(type) === ContactType.Company)
    return 'contact-properties.component.html.Organisation number';
  return TEXTS[field];
}

export const ADDRESS_TEXTS: Readonly<Record<AddressKind, string>> = {
  mailAddress: 'contact-properties.component.html.Mail address',
  visitingAddress: 'contact-properties.component.html.Visiting address',
  invoiceAddress: 'contact-properties.component.html.Invoice address',
};
/** In the order of `ADDRESSES`. */
export const ADDRESS_PART_TEXTS = [
  'contact-properties.component.html.Address',
  'contact-properties.component.html.Zip code',
  'contact-properties.component.html.City',
  'contact-properties.component.html.County',
  'contact-properties.component.html.Country',
] as const;
export const TYPE_CHOICES = [
  { id: ContactType.Person, text: 'contact-properties.component.html.Person' },
  { id: ContactType.Company, text: 'contact-properties.component.html.Company' },
] as const;
