import { computed, inject, type Signal } from '@angular/core';
import { ApiFailure } from '@velko/core/api/api-failure';
import { type Answers, answers } from '@velko/core/fields/answers';
import type { AnswerKeeping } from '@velko/core/fields/field-question.component';
import { required } from '@velko/core/forms/required';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { type SavedForm, savedForm } from '@velko/core/panes/saved-form';
import { ADDRESS_KINDS, ADDRESSES, type Contact, type ContactRegister, ContactType } from '@velko/records/contact';
import { ClassificationContentService, contactFiles } from './classification-content.service';
import { ContactService, WITH_VALUES } from './contact.service';
import { customFieldGroups, customFilesUrl, customValues } from './custom-fields';

const FIELD_GONE =
  'contact-properties.component.ts.A custom field that was filled in here has been deleted meanwhile. Look through the others before you save.';

const TEXTS = [
  ...(['contactNumber', 'name', 'lastName', 'legalNumber', 'phoneNumber', 'emailAddress', 'homePage'] as const),
  ...(['note', 'tags', 'inactivationReason'] as const),
  ...ADDRESS_KINDS.flatMap((kind) => ADDRESSES[kind]),
];
export type ContactTextKey = (typeof TEXTS)[number];
type ContactValues = Record<ContactTextKey, string> & {
  type: ContactType | null;
  isActive: boolean;
  activationDate: string | null;
  inactivationDate: string | null;
  latitude: number | null;
  longitude: number | null;
  imageFilePath: string | null;
};
function toValues(contact: Contact): ContactValues {
  return {
    ...(Object.fromEntries(TEXTS.map((key) => [key, String(contact[key] ?? '')])) as Record<ContactTextKey, string>),
    type: contact.type ? (Number(contact.type) as ContactType) : null,
    isActive: contact.isActive !== false,
    activationDate: contact.activationDate ?? null,
    inactivationDate: contact.inactivationDate ?? null,
    latitude: contact.latitude ?? null,
    longitude: contact.longitude ?? null,
    imageFilePath: contact.imageFilePath ?? null,
  };
}

export interface ContactForm extends SavedForm<ContactValues> {
  readonly contact: Signal<Contact>;
  readonly register: Signal<ContactRegister>;
  /** What the contact has in the custom fields, for `field-questions`. */
  readonly answers: Answers;
  readonly keeping: Signal<AnswerKeeping>;
}
interface Options {
  /** A new one has the id 0. */
  readonly contact: Signal<Contact>;
  /** Begins a new one, once more before it is stored: others may have taken its number since. */
  readonly begin?: () => Promise<unknown>;
  /** Takes what each save answers: `contact` gives it from then on. */
  readonly take: (contact: Contact) => void;
  /** With its custom fields. */
  readonly register: Signal<ContactRegister>;
  /** Reads it again: `register` gives it from then on. */
  readonly refreshRegister: () => Promise<unknown>;
  /** Fields that only the administration sees. */
  readonly showsHidden?: boolean;
  readonly isReadOnly?: () => boolean;
  /** Only these are sent, for people who may change no others. */
  readonly sentKeys?: () => readonly (keyof Contact)[];
  /** The contact is stored, though perhaps not yet all that it has in the custom fields. */
  readonly created?: () => Promise<unknown>;
  readonly saved?: () => unknown;
  readonly keptBelow?: () => string | undefined;
}

/**
 * The form of one contact, in the administration and in the widget. It is stored in two requests: the contact, then what it
 * has in the custom fields. Called while a component is made that belongs to this contact.
 */
export function contactForm(options: Options): ContactForm {
  const { contact, take, register, isReadOnly, sentKeys, created } = options;
  const contacts = inject(ContactService);
  const contents = inject(ClassificationContentService);
  const notifications = inject(NotificationService);
  const classification = computed(() => register().classifications?.[0]);

  const customFields = answers({
    groups: () => customFieldGroups(register()),
    stored: () => customValues(contact()),
    showsHidden: () => !!options.showsHidden,
    isReadOnly,
    keepsIds: true,
  });
  /** The defaults of a new contact's fields are to be stored as well. */
  const isNewContent = computed(
    () => !!classification() && !contact().classificationContent && customFields.values().length > 0,
  );

  async function save(values: ContactValues, changes: Partial<ContactValues>): Promise<void> {
    const { contactId, contactGuid, classificationContent, classificationContentId = null } = contact();
    const { contactRegisterId } = register();
    // What nobody has touched goes back as it came; of what the person may not read there is nothing to send.
    const untouched = Object.keys(values)
      .map((key) => [key, contact()[key as keyof ContactValues]])
      .filter(([, value]) => value !== undefined);
    const all = { ...(Object.fromEntries(untouched) as object), ...(contactId ? changes : values) };
    const keys = sentKeys?.() as readonly string[] | undefined;
    const sent = keys ? Object.fromEntries(Object.entries(all).filter(([key]) => keys.includes(key))) : all;
    const body = { contactRegisterId, contactId, ...sent, classificationContentId };
    const stored = { ...contact(), ...(await contacts.save({ ...body, contactGuid })) };
    take({ ...stored, classificationContent: stored.classificationContent ?? classificationContent });
    if (!contactId) await created?.();
  }
  /** Where a field is gone that was filled in here, the form goes on with the new ones, and all other answers. */
  async function onRefused(failure: unknown): Promise<never> {
    if (!(failure instanceof ApiFailure) || failure.status !== 409) throw failure;
    await options.refreshRegister();
    throw new Error(FIELD_GONE);
  }
  async function sendAnswers(): Promise<boolean> {
    const classificationId = classification()?.classificationId;
    if (!classificationId || !(customFields.isChanged() || isNewContent())) return true;
    const { contactId, classificationContent } = contact();
    const content = { ...classificationContent, classificationId, contactId };
    const shown = customFields.values();
    // What nobody sees here goes back as it came, so that no service takes it for cleared.
    const others = customValues(contact()).filter(({ fieldId }) => !shown.some((each) => each.fieldId === fieldId));
    const request = contents
      .saveContent(content, [...shown, ...others])
      .then((stored) => take({ ...contact(), classificationContent: stored }))
      .catch(onRefused);
    try {
      await customFields.settle(request);
      return true;
    } catch (failure) {
      notifications.toastrError(failure);
      return false;
    }
  }

  const form = savedForm<ContactValues>({
    // The same form goes on with a contact that it has just made.
    record: () => 'contact',
    refresh: async () => {
      const { contactId, contactGuid } = contact();
      if (contactId) take(await contacts.get(contactGuid, WITH_VALUES));
      else await options.begin?.();
    },
    stored: () => toValues(contact()),
    // What a visitor may not change can't be missing either: perhaps he may not even read it.
    rules: (values) => {
      const isSent = (key: keyof Contact) => ({ when: () => sentKeys?.().includes(key) ?? true });
      required(values.name, isSent('name'));
      required(values.contactNumber, isSent('contactNumber'));
      required(values.type, isSent('type'));
    },
    save,
    rows: {
      hasChanges: customFields.isChanged,
      isValid: customFields.isValid,
      send: sendAnswers,
      showErrors: customFields.showErrors,
    },
    success: () =>
      contact().contactId
        ? 'contact-properties.component.ts.The contact has been saved'
        : 'contact-properties.component.ts.The contact has been created',
    saved: options.saved,
    keptBelow: options.keptBelow,
  });
  return {
    ...form,
    contact,
    register,
    answers: customFields,
    keeping: computed(() => ({ keepsIds: true, files: { target: contactFiles, baseUrl: customFilesUrl(contact()) } })),
  };
}
