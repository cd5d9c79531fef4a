import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '../forms/form-field.component';

export interface SettingChoice {
  readonly id: string;
  /** A translation key, or a record's name. */
  readonly text: string;
}

/**
 * A widget's setting that is one of several. The present one is among them also when it is offered no more: it can be
 * seen why nothing shows.
 */
@Component({
  selector: 'choice-field',
  imports: [FormFieldComponent, TranslatePipe],
  template: `
    <form-field [label]="label()" [hint]="hint()">
      <select #field class="form-select" [disabled]="!choices().length" (change)="value.set(field.value)">
        @for (choice of all(); track choice.id) {
          <option [value]="choice.id" [selected]="choice.id === value()">{{ choice.text | translate }}</option>
        }
      </select>
    </form-field>
  `,
})
export class ChoiceFieldComponent {
  /** Translation keys. */
  readonly label = input.required<string>();
  readonly hint = input<string>();
  readonly choices = input.required<readonly SettingChoice[]>();
  readonly value = model.required<string>();

  protected readonly all = computed(() => {
    const id = this.value();
    const isOffered = this.choices().some((choice) => choice.id === id);
    return isOffered ? this.choices() : [...this.choices(), { id, text: id }];
  });
}
