import { Component, input, model } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';

/** Numbers alone mean pixels: without a unit they would do nothing. */
const withUnits = (text: string) =>
  text
    .split(/\s+/)
    .map((part) => (Number(part) ? `${part}px` : part))
    .join(' ');

/** A length of a style, or several, taken over when the field is left. */
@Component({
  selector: 'length-field',
  imports: [FormFieldComponent],
  template: `
    <form-field [label]="label()">
      <input #field class="form-control" spellcheck="false" [value]="value()" (change)="onChange(field)" />
    </form-field>
  `,
})
export class LengthFieldComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  readonly value = model.required<string>();
  /** What an emptied field goes back to. */
  readonly initial = input('');

  protected onChange(field: HTMLInputElement): void {
    field.value = withUnits(field.value.trim()) || this.initial();
    this.value.set(field.value);
  }
}
