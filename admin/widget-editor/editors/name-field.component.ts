import { Component, computed, input, model } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';

/** Chooses a record by its name, which is all that a widget keeps of it. Without a choice it shows the first one. */
@Component({
  selector: 'name-field',
  imports: [FormFieldComponent],
  template: `
    <form-field [label]="label()">
      <select #field class="form-select" [disabled]="!names().size" (change)="name.set(field.value)">
        @for (each of names(); track each) {
          <option [value]="each" [selected]="each === name()">{{ each }}</option>
        }
      </select>
    </form-field>
  `,
})
export class NameFieldComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  readonly records = input.required<readonly { readonly name: string }[]>();
  readonly name = model.required<string | null>();

  /** The chosen name is among them also when no record has it: it can be seen why nothing shows. */
  protected readonly names = computed(() => {
    const names = this.records().map(({ name }) => name);
    return new Set([...names, this.name()].filter(Boolean) as string[]);
  });
}
