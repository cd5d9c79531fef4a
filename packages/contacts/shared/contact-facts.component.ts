import { formatDate } from '@angular/common';
import { Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldValueComponent } from '@velko/core/fields/field-value.component';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import { TranslationService } from '@velko/core/translation/translation.service';
import { ADDRESS_KINDS, ADDRESSES, type Contact, type ContactRegister } from '@velko/records/contact';
import { type ContactField, listedKeys } from '@velko/records/contact-widget';
import { type Field, fieldsOf, isChoice } from '@velko/records/field';
import { contactText, TYPE_CHOICES } from './contact-texts';
import { addressPart } from './countries';
import { customFieldGroups, customFilesUrl, customValues } from './custom-fields';

interface Fact {
  /** A translation key, or the register's own word. */
  readonly label?: string;
  readonly text: string;
  /** It is long: where other facts stand in columns, it has a line of its own. */
  readonly isAddress?: boolean;
  /** The text is what the contact has in this custom field. */
  readonly custom?: Field;
}
const DATES = ['activationDate', 'inactivationDate'] as const;
const SHORT_TEXTS: Partial<Record<ContactField, string>> = {
  phoneNumber: 'contact-facts.component.ts.Phone',
  emailAddress: 'contact-facts.component.ts.Email',
};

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
        [attr.field-name]="fact.custom?.name"
        [attr.field-value]="fact.custom && isChoice(fact.custom) ? fact.text : null"
      >
        @if (fact.text) {
          @if (fact.label) {
            {{ fact.label | translate }}:
          }
          <b>
            @if (fact.custom; as field) {
              <field-value [field]="field" [value]="fact.text" [keepsIds]="true" [filesBaseUrl]="filesUrl()" />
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
  `,
  host: { class: 'facts', '[class.many]': 'hasMany()' },
})
export class ContactFactsComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly language = inject(TranslationService).useLang;

  readonly contact = input.required<Contact>();
  /** With its custom fields: those for lists follow the standard ones. */
  readonly register = input.required<ContactRegister>();
  readonly fields = input.required<readonly ContactField[]>();
  readonly showsHidden = input(false);
  protected readonly isChoice = isChoice;

  protected readonly filesUrl = computed(() => customFilesUrl(this.contact()));
  private readonly customFields = computed(() =>
    fieldsOf(customFieldGroups(this.register())).filter(
      ({ isList, isHidden }) => isList && (!isHidden || this.showsHidden()),
    ),
  );
  protected readonly facts = computed(() => [
    ...this.fields().flatMap((field) => this.factOf(field) ?? []),
    ...this.customFacts(),
  ]);
  /** More than have room beside a name. */
  protected readonly hasMany = computed(() => this.facts().filter(({ isAddress }) => !isAddress).length > 3);

  constructor() {
    inject(KitStyles);
  }

  private factOf(field: ContactField): Fact | undefined {
    const contact = this.contact();
    const kind = ADDRESS_KINDS.find((each) => each === field);
    if (kind) {
      const shown = listedKeys(this.fields());
      const parts = ADDRESSES[kind]
        .filter((key) => shown.includes(key))
        .map((key) => addressPart(contact, key, this.language));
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
        const text = isDay ? formatDate(value, 'shortDate', this.locale) : value;
        return { label, text, isAddress: field === 'emailAddress' || field === 'homePage' };
      }
      // Number, name and picture stand elsewhere, parts of addresses in their whole.
      default:
        return undefined;
    }
  }
  private customFacts(): Fact[] {
    const values = customValues(this.contact());
    return this.customFields().map((field) => ({
      label: field.name,
      text: values.find(({ fieldId }) => fieldId === field.fieldId)?.value ?? '',
      custom: field,
    }));
  }
}
