import { Component, inject, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { countryName } from '@velko/contacts/shared/countries';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { TranslationService } from '@velko/core/translation/translation.service';
import { ONLY_COUNTRY, type OrderAddress } from './order-address';

/**
 * One address of an order, all but its name. Shops sell within Sweden: another country is kept, not offered.
 * <order-address [fields]="form.fields.invoice" />
 */
@Component({
  selector: 'order-address',
  imports: [FormField, FormFieldComponent, TranslatePipe],
  template: `
    <form-field
      label="order-address.component.ts.Address"
      [autocomplete]="own('street-address')"
      [field]="fields().address"
      [isRequired]="fields().address().required()"
    />
    <div class="postal-row">
      <form-field
        label="order-address.component.ts.Zip code"
        [autocomplete]="own('postal-code')"
        [field]="fields().zipCode"
        [isRequired]="fields().zipCode().required()"
      />
      <form-field
        label="order-address.component.ts.City"
        [autocomplete]="own('address-level2')"
        [field]="fields().city"
        [isRequired]="fields().city().required()"
      />
      @let country = fields().countryCode;
      <form-field label="order-address.component.ts.Country" [field]="country" [isRequired]="country().required()">
        <select class="form-select" [formField]="country">
          <option value="" hidden></option>
          <option [value]="only">{{ 'order-address.component.ts.Sweden' | translate }}</option>
          @let code = country().value();
          @if (code && code !== only) {
            <option [value]="code">{{ countryName(code, language) }}</option>
          }
        </select>
      </form-field>
    </div>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }
    @container (min-width: 30rem) {
      .postal-row {
        display: grid;
        gap: 0 var(--v-5);
        grid-template-columns: 2fr 3fr 3fr;
      }
    }
  `,
})
export class OrderAddressComponent {
  readonly fields = input.required<FieldTree<OrderAddress>>();
  /** As which of its user's addresses the browser may fill it in. Without it the address is somebody else's. */
  readonly autofill = input<'' | 'billing' | 'shipping'>();
  protected readonly only = ONLY_COUNTRY;
  protected readonly countryName = countryName;
  protected readonly language = inject(TranslationService).useLang;

  protected own(part: string): string | undefined {
    const kind = this.autofill();
    return kind === undefined ? undefined : `${kind} ${part}`.trim();
  }
}
