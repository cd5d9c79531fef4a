import { Component, computed, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { TranslationService } from '@velko/core/translation/translation.service';
import { ADDRESSES, type AddressKind } from '@velko/records/contact';
import { ContactFieldComponent } from './contact-field.component';
import type { ContactForm } from './contact-form';
import { countriesIn } from './countries';

/** One of a contact's three addresses, to be written. */
@Component({
  selector: 'contact-address',
  imports: [ContactFieldComponent, FormField, FormFieldComponent],
  template: `
    @let keys = addresses[kind()];
    <contact-field [form]="form()" [key]="keys[0]" />
    <div class="field-row">
      <contact-field [form]="form()" [key]="keys[1]" />
      <contact-field [form]="form()" [key]="keys[2]" />
    </div>
    <div class="field-row">
      <contact-field [form]="form()" [key]="keys[3]" />
      @let country = form().fields[keys[4]];
      <form-field label="contact-properties.component.html.Country" [field]="country">
        <select class="form-select" [formField]="country">
          <option value=""></option>
          @for (each of countries(); track each.code) {
            <option [value]="each.code">{{ each.name }}</option>
          }
        </select>
      </form-field>
    </div>
  `,
})
export class ContactAddressComponent {
  readonly form = input.required<ContactForm>();
  readonly kind = input.required<AddressKind>();
  protected readonly addresses = ADDRESSES;
  private readonly known = countriesIn(inject(TranslationService).useLang);
  protected readonly countries = computed(() => {
    const stored = String(this.form().contact()[ADDRESSES[this.kind()][4]] ?? '');
    const isKnown = !stored || this.known.some(({ code }) => code === stored);
    return isKnown ? this.known : [{ code: stored, name: stored }, ...this.known];
  });
}
