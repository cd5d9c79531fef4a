import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import type { OrderAddress } from './order-address';

/** One address of an order, all but its name: <order-address [fields]="form.fields.invoice" /> */
@Component({
  selector: 'order-address',
  imports: [FormField, FormFieldComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    <ng-container
      [ngTemplateOutlet]="part"
      [ngTemplateOutletContext]="{ field: fields().address, label: 'order-address.component.ts.Address' }"
    />
    <div class="postal-row">
      <ng-container
        [ngTemplateOutlet]="part"
        [ngTemplateOutletContext]="{ field: fields().zipCode, label: 'order-address.component.ts.Zip code' }"
      />
      <ng-container
        [ngTemplateOutlet]="part"
        [ngTemplateOutletContext]="{ field: fields().city, label: 'order-address.component.ts.City' }"
      />
      @let country = fields().countryCode;
      <form-field label="order-address.component.ts.Country" [field]="country">
        @if (country().required()) {
          <i labelEnd class="fa fa-asterisk required-field"></i>
        }
        <select class="form-select" [formField]="country">
          <option value="" hidden></option>
          <option value="SE">{{ 'order-address.component.ts.Sweden' | translate }}</option>
          @let code = country().value();
          @if (code && code !== 'SE') {
            <option [value]="code">{{ code }}</option>
          }
        </select>
      </form-field>
    </div>

    <ng-template #part let-field="field" let-label="label">
      <form-field [label]="label" [field]="field">
        @if (field().required()) {
          <i labelEnd class="fa fa-asterisk required-field"></i>
        }
        <input class="form-control" [placeholder]="label | translate" [formField]="field" />
      </form-field>
    </ng-template>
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
}
