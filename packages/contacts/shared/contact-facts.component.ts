import { formatDate } from '@angular/common';
import { Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldValueComponent } from '@velko/core/fields/field-value.component';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import { ADDRESS_KINDS, ADDRESSES, type Contact, type ContactRegister } from '@velko/records/contact';
import { type ContactField, listedKeys } from '@velko/records/contact-widget';
import { type Field, fieldsOf, isChoice } from '@velko/records/field';
import { readFieldGroups, readValues } from '@velko/records/field-records';
import { contactText, TYPE_CHOICES } from './contact-texts';

interface Fact {
  /** A translation key, or the register's own word. */
  readonly label?: string;
  readonly text: string;
  /** It needs no label, and has a line of its own where there is room. */
  readonly isAddress?: boolean;
  /** The text is what the contact has in this field of the register's own. */
  readonly own?: Field;
}
const DATES = ['activationDate', 'inactivationDate'] as const;
const SHORT_TEXTS: Partial<Record<ContactField, string>> = {
  phoneNumber: 'contact-facts.component.ts.Phone',
  emailAddress: 'contact-facts.component.ts.Email',
};

/** The fields that the register itself adds to its lists. */
export const listedFields = ({ classifications }: Pick<ContactRegister, 'classifications'>): Field[] =>
  fieldsOf(readFieldGroups('classification', classifications?.[0]?.fieldGroups)).filter(({ isList }) => isList);

/**
 * What a list tells of a contact besides its number and name: rows, cards and the map's card ask for the same fields.
 * <list-item …><contact-facts [contact]="contact" [register]="register()" [fields]="['phoneNumber']" /></list-item>
 */
@Component({
  selector: 'contact-facts',
  imports: [FieldValueComponent, TranslatePipe],
  template: `
    @for (fact of facts(); track $index) {
      <span
        class="fact"
        [class.address]="fact.isAddress"
        [attr.field-name]="fact.own?.name"
        [attr.field-value]="fact.own && isChoice(fact.own) ? fact.text : null"
      >
        @if (fact.text) {
          @if (fact.label) {
            {{ fact.label | translate }}:
          }
          <b>
            @if (fact.own; as field) {
              <field-value
                [field]="field"
                [value]="fact.text"
                [keepsIds]="true"
                [filesBaseUrl]="contact().filesBaseUrl"
              />
            } @else {
              {{ fact.text | translate }}
            }
          </b>
        }
      </span>
    }
  `,
  styles: `
    :host {
      --file-height: 3rem;
    }
    .fact:not(:has(b)) {
      display: none;
    }
    /* In a desk's rows it keeps its column */
    @media (min-width: 992px) {
      :host-context(list-item.row) .fact:not(:has(b)) {
        display: block;
      }
    }
  `,
  host: { class: 'facts' },
})
export class ContactFactsComponent {
  private readonly locale = inject(LOCALE_ID);

  readonly contact = input.required<Contact>();
  /** With its own fields: those of its list follow the standard ones. */
  readonly register = input.required<ContactRegister>();
  readonly fields = input.required<readonly ContactField[]>();
  readonly showsHidden = input(false);
  protected readonly isChoice = isChoice;

  private readonly ownFields = computed(() =>
    listedFields(this.register()).filter(({ isHidden }) => !isHidden || this.showsHidden()),
  );
  protected readonly facts = computed(() => [
    ...this.fields().flatMap((field) => this.factOf(field) ?? []),
    ...this.ownFacts(),
  ]);

  constructor() {
    inject(KitStyles);
  }

  private factOf(field: ContactField): Fact | undefined {
    const contact = this.contact();
    const kind = ADDRESS_KINDS.find((each) => each === field);
    if (kind) {
      const shown = listedKeys(this.fields());
      const parts = ADDRESSES[kind].filter((key) => shown.includes(key)).map((key) => contact[key]);
      return { text: parts.filter(Boolean).join(', '), isAddress: true };
    }
    switch (field) {
      case 'type':
        return { text: TYPE_CHOICES.find(({ id }) => id === Number(contact.type))?.text ?? '' };
      case 'legalNumber':
        return { text: contact.legalNumber ?? '' };
      case 'phoneNumber':
      case 'emailAddress':
      case 'homePage':
      case 'inactivationReason':
      case 'activationDate':
      case 'inactivationDate': {
        const value = contact[field] ?? '';
        const isDay = DATES.some((each) => each === field) && !Number.isNaN(Date.parse(value));
        const label = SHORT_TEXTS[field] ?? contactText(field, this.register());
        return { label, text: isDay ? formatDate(value, 'shortDate', this.locale) : value };
      }
      // Number, name and picture stand elsewhere, parts of addresses in their whole.
      default:
        return undefined;
    }
  }
  private ownFacts(): Fact[] {
    const values = readValues('classification', this.contact().classificationContent?.values);
    return this.ownFields().map((field) => ({
      label: field.name,
      text: values.find(({ fieldId }) => fieldId === field.fieldId)?.value ?? '',
      own: field,
    }));
  }
}
