import {
  ADDRESS_KINDS,
  ADDRESSES,
  type AddressKind,
  type Contact,
  type ContactRegister,
  registerSettings,
} from './contact.ts';

/** What a contacts widget can show of a contact, or let people change. */
export type ContactField =
  | 'contactNumber'
  | 'name'
  | 'type'
  | 'legalNumber'
  | AddressKind
  | `${AddressKind}${'Address' | 'ZipCode' | 'City' | 'County' | 'Country'}`
  | 'map'
  | 'phoneNumber'
  | 'emailAddress'
  | 'homePage'
  | 'activationDate'
  | 'inactivationDate'
  | 'inactivationReason'
  | 'iconImage';
/** Where: in the list, in an opened contact, in its form. */
export type ContactPane = 'list' | 'view' | 'edit';
type ContactFlagName = `${ContactPane}${Capitalize<ContactField>}`;

interface ContactFlag {
  /** Its key in the widget's settings. */
  readonly flag: ContactFlagName;
  readonly pane: ContactPane;
  readonly field: ContactField;
  /** What it is where the settings don't say. */
  readonly isOn: boolean;
  /** The settings offer it below this one, and only while that is on. */
  readonly partOf?: ContactFlagName;
}
const flag = (pane: ContactPane, field: ContactField, isOn = true, partOf?: ContactFlagName): ContactFlag => ({
  flag: `${pane}${field[0]!.toUpperCase()}${field.slice(1)}` as ContactFlagName,
  pane,
  field,
  isOn,
  partOf,
});
const listAddress = (kind: AddressKind): ContactFlag[] => {
  const whole = flag('list', kind, false);
  const parts = (['Address', 'ZipCode', 'City', 'County', 'Country'] as const).map((part) =>
    flag('list', `${kind}${part}`, true, whole.flag),
  );
  return [whole, ...parts];
};

/** The switches of the widget's settings, in the order in which the widget shows the fields. */
export const CONTACT_FLAGS: readonly ContactFlag[] = [
  flag('list', 'contactNumber'),
  flag('list', 'name'),
  flag('list', 'type', false),
  flag('list', 'legalNumber', false),
  ...ADDRESS_KINDS.flatMap(listAddress),
  flag('list', 'phoneNumber'),
  flag('list', 'emailAddress'),
  flag('list', 'homePage', false),
  flag('list', 'activationDate', false),
  flag('list', 'inactivationDate', false),
  flag('list', 'inactivationReason', false),
  flag('list', 'iconImage'),

  flag('view', 'contactNumber'),
  flag('view', 'name'),
  flag('view', 'type'),
  flag('view', 'legalNumber'),
  ...ADDRESS_KINDS.map((kind) => flag('view', kind)),
  flag('view', 'map'),
  flag('view', 'phoneNumber'),
  flag('view', 'emailAddress'),
  flag('view', 'homePage'),
  flag('view', 'activationDate'),
  flag('view', 'inactivationDate'),
  flag('view', 'inactivationReason'),
  flag('view', 'iconImage'),

  flag('edit', 'name'),
  flag('edit', 'legalNumber'),
  ...ADDRESS_KINDS.map((kind) => flag('edit', kind)),
  flag('edit', 'phoneNumber'),
  flag('edit', 'emailAddress'),
  flag('edit', 'homePage'),
];

export const ShowContacts = { All: 'showAllContacts', User: 'showContactsForUser' } as const;
export type ShowContacts = (typeof ShowContacts)[keyof typeof ShowContacts];

export interface ContactsWidgetSettings extends Partial<Record<ContactFlagName, boolean | null>> {
  /** Widgets find their register by its name. */
  contactRegisterName?: string | null;
  showContacts?: ShowContacts | null;
  showDetailsIfOnlyOneContact?: boolean | null;
  showOnlyActiveContacts?: boolean | null;
  showMap?: boolean | null;
  showCoupons?: boolean | null;
  sortField1?: string;
  sortField2?: string | null;
  allowView?: boolean | null;
  allowEdit?: boolean | null;
}
export const CONTACTS_WIDGET_DEFAULTS = {
  showContacts: ShowContacts.All,
  showDetailsIfOnlyOneContact: false,
  showOnlyActiveContacts: true,
  showMap: true,
  showCoupons: true,
  sortField1: 'Name',
  sortField2: null,
  allowView: false,
  allowEdit: false,
} as const satisfies ContactsWidgetSettings;

/** The fields of one pane that are switched on. Null is off, a missing flag is as it begins. */
export function paneFields(pane: ContactPane, settings: ContactsWidgetSettings): ContactField[] {
  return CONTACT_FLAGS.filter((each) => {
    const set = settings[each.flag];
    return each.pane === pane && (set === undefined ? each.isOn : set === true);
  }).map(({ field }) => field);
}

/** Without those that the register has switched off: nobody keeps them, and the settings don't offer them. */
export function usedFields(
  fields: readonly ContactField[],
  register: Pick<ContactRegister, 'settings'>,
): ContactField[] {
  const settings = registerSettings(register);
  const isUsed: Partial<Record<ContactField, boolean>> = {
    iconImage: settings.UseImage,
    activationDate: settings.UseActivationDate,
    inactivationDate: settings.UseInactivationDate,
    inactivationReason: settings.UseInactivationReason,
  };
  return fields.filter((field) => isUsed[field] ?? true);
}

const KEYS: Partial<Record<ContactField, readonly (keyof Contact)[]>> = {
  ...ADDRESSES,
  name: ['name', 'lastName'],
  map: ['latitude', 'longitude'],
  iconImage: ['imageFilePath'],
};
/** The record's own names of what a field shows. Parts of addresses only count together with their whole. */
export function contactKeys(fields: readonly ContactField[]): (keyof Contact)[] {
  return fields.flatMap((field) => {
    const kind = ADDRESS_KINDS.find((each) => field.startsWith(each) && field !== each);
    return kind ? [] : (KEYS[field] ?? [field as keyof Contact]);
  });
}
/** As `contactKeys`, for the list: of an address it shows the parts that are switched on. */
export function listedKeys(fields: readonly ContactField[]): (keyof Contact)[] {
  const hidden = ADDRESS_KINDS.flatMap((kind) =>
    (['Address', 'ZipCode', 'City', 'County', 'Country'] as const)
      .map((part, index) => (fields.includes(`${kind}${part}`) ? undefined : ADDRESSES[kind][index]))
      .filter((key) => key !== undefined),
  );
  return contactKeys(fields).filter((key) => !(hidden as string[]).includes(key));
}
