import type { Contact, ContactRegisterSettings } from '../../../../records/contact.ts';
import { ContactType } from '../../../../records/contact.ts';
import { CouponConsumptionMode } from '../../../../records/coupon.ts';
import { type FieldSettings, FieldType } from '../../../../records/field.ts';
import type { Json } from '../../../engine/store.ts';
import { positionOf } from '../contact-positions.ts';
import { type AppletSample, daysAgo, pictureAddress, type Words } from '../../../sample/applet-sample.ts';
import { editionOf } from '../../../sample/edition.ts';

interface OwnField {
  readonly type: keyof typeof FieldType;
  readonly name: Words;
  /** Choices are kept by their places. */
  readonly options?: readonly Words[];
  readonly settings?: Partial<FieldSettings>;
}
type Texts = { readonly [K in keyof Contact]?: Contact[K] | Words };
export interface SampleContact {
  readonly values: Texts & { readonly name: Words };
  readonly picture?: string;
  /** In the order of the fields; null where nobody has answered. */
  readonly own: readonly (Words | number | null)[];
  readonly notes?: readonly Words[];
  readonly persons?: readonly Json[];
  /** Days since its coupon was used; 0 for one that is still good. Without it the contact has none. */
  readonly coupon?: number;
}
export interface RegisterSample {
  readonly applet: AppletSample;
  readonly name: Words;
  readonly town: string;
  readonly settings?: Partial<Omit<ContactRegisterSettings, 'translations'>>;
  readonly numberName?: Words;
  readonly groupName: Words;
  readonly fields: readonly OwnField[];
  readonly contacts: readonly SampleContact[];
  readonly coupon?: { readonly name: Words; readonly description: Words; readonly picture: string };
}

/** A register in one language, with all that belongs to it, as the API stores it. */
export function registerRecords(sample: RegisterSample, language: number): Record<string, Json[]> {
  const { appletId, guid, say } = editionOf(sample.applet, language);
  const contactRegisterId = appletId;
  const appletGuid = guid();
  const fieldId = (place: number) => appletId * 100 + place + 1;
  const contactId = (place: number) => appletId * 1000 + place + 1;
  const numberName = say(sample.numberName);
  const settings = {
    translations: numberName ? { ContactNumber: numberName } : {},
    UseImage: true,
    UseActivationDate: false,
    UseInactivationDate: false,
    UseInactivationReason: false,
    ...sample.settings,
  };
  const textOf = (value: unknown) => (Array.isArray(value) ? say(value as unknown as Words) : value);
  const contact = ({ values, picture, own }: SampleContact, place: number): Json => ({
    type: ContactType.Person,
    isActive: true,
    city: sample.town,
    countryCode: 'SE',
    ...positionOf(textOf(values.address), sample.town),
    activationDate: daysAgo(700 - place * 11),
    ...Object.fromEntries(Object.entries(values).map(([key, value]) => [key, textOf(value)])),
    contactId: contactId(place),
    contactGuid: guid(`contact/${place}`),
    contactRegisterId,
    imageFilePath: picture ? pictureAddress(picture) : null,
    createdDate: daysAgo(300 - place),
    lastModifiedDate: daysAgo(40 - place),
    classificationContent: {
      classificationId: appletId,
      values: own.flatMap((value, index) =>
        value === null ? [] : [{ classificationFieldId: fieldId(index), value: String(textOf(value)) }],
      ),
    },
  });
  return {
    contactregisters: [
      {
        contactRegisterId,
        contactRegisterGuid: guid('contacts'),
        appletGuid,
        name: say(sample.name),
        settings: JSON.stringify(settings),
        createdDate: daysAgo(300),
        lastModifiedDate: daysAgo(30),
        classifications: [
          {
            classificationId: appletId,
            classificationGuid: guid('contacts/fields'),
            name: say(sample.name),
            fieldGroups: [
              {
                name: say(sample.groupName),
                sortOrder: 1,
                fields: sample.fields.map(({ type, name, options = [], settings: own }, place) => ({
                  classificationFieldId: fieldId(place),
                  name: say(name),
                  description: '',
                  fieldType: FieldType[type],
                  predefinedValues: options.map((option, id) => `${say(option)}=${id + 1}`).join(';'),
                  sortOrder: place + 1,
                  rssField: 0,
                  isRequired: false,
                  isHidden: false,
                  isList: false,
                  isSearchable: false,
                  defaultValue: '',
                  ...own,
                })),
              },
            ],
          },
        ],
      },
    ],
    contacts: sample.contacts.map(contact),
    contactnotes: sample.contacts.flatMap(({ notes = [] }, place) =>
      notes.map((text, index) => ({
        contactId: contactId(place),
        appletGuid,
        text: say(text),
        createdDate: daysAgo(60 - index * 17),
      })),
    ),
    contactpersons: sample.contacts.flatMap(({ persons = [] }, place) =>
      persons.map((person) => ({ contactId: contactId(place), appletGuid, createdDate: daysAgo(100), ...person })),
    ),
    coupons: sample.coupon
      ? [
          {
            couponId: appletId,
            couponGuid: guid('coupon'),
            contactRegisterGuid: guid('contacts'),
            name: say(sample.coupon.name),
            description: say(sample.coupon.description),
            imageFilePath: pictureAddress(sample.coupon.picture),
            validStartDate: daysAgo(20),
            validEndDate: daysAgo(-90),
            consumptionMode: CouponConsumptionMode.Both,
            createdDate: daysAgo(21),
          },
        ]
      : [],
    contactcoupons: sample.contacts.flatMap(({ coupon }, place) =>
      coupon === undefined
        ? []
        : [
            {
              contactCouponId: contactId(place),
              couponId: appletId,
              contactId: contactId(place),
              validEndDate: daysAgo(-90),
              createdDate: daysAgo(19),
            },
          ],
    ),
    contactcouponconsumptions: sample.contacts.flatMap(({ coupon }, place) =>
      coupon ? [{ contactCouponId: contactId(place), createdDate: daysAgo(coupon) }] : [],
    ),
  };
}
