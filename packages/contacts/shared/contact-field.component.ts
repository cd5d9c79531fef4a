import { Component, computed, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { ADDRESS_KINDS, ADDRESSES } from '@velko/records/contact';
import type { ContactForm, ContactTextKey } from './contact-form';
import { ADDRESS_PART_TEXTS, contactText, type NamedField } from './contact-texts';

/** One text of a contact, under the name that it has for this contact: <contact-field [form]="form" key="legalNumber" />. */
@Component({
  selector: 'contact-field',
  imports: [FormField, FormFieldComponent, TranslatePipe],
  template: `
    @let field = form().fields[key()];
    <form-field [label]="label()" [field]="field" [isRequired]="isRequired()">
      @if (isLong()) {
        <textarea rows="5" class="form-control" [placeholder]="label() | translate" [formField]="field"></textarea>
      } @else {
        <input
          class="form-control"
          [type]="key() === 'emailAddress' ? 'email' : 'text'"
          [placeholder]="label() | translate"
          [formField]="field"
        />
      }
    </form-field>
  `,
  host: { class: 'd-block' },
})
export class ContactFieldComponent {
  readonly form = input.required<ContactForm>();
  readonly key = input.required<ContactTextKey>();

  protected readonly isRequired = computed(() => this.key() === 'name' || this.key() === 'contactNumber');
  protected readonly isLong = computed(() => this.key() === 'note' || this.key() === 'inactivationReason');
  protected readonly label = computed(() => {
    const key = this.key();
    for (const kind of ADDRESS_KINDS) {
      const part = (ADDRESSES[kind] as readonly string[]).indexOf(key);
      if (part >= 0) return ADDRESS_PART_TEXTS[part]!;
    }
    const { register, fields } = this.form();
    return contactText(key as NamedField, register(), fields.type().value());
  });
}
