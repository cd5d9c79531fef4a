import { Component, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { ADDRESSES, type AddressKind } from '@velko/records/contact';
import { ContactFieldComponent } from './contact-field.component';
import type { ContactForm } from './contact-form';

/** One of a contact's three addresses, to be written. */
@Component({
  selector: 'contact-address',
  imports: [ContactFieldComponent, FormField, FormFieldComponent, TranslatePipe],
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
          <option value="SE">{{ 'contact-properties.component.html.Sweden' | translate }}</option>
          @let code = country().value();
          @if (code && code !== 'SE') {
            <option [value]="code">{{ code }}</option>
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
}
