import { Component, input, linkedSignal, model } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';

/** Numbers alone mean pixels: without a unit they would do nothing. Neither would "20 px", with its blank. */
const withUnits = (text: string) =>
  text
    .replace(/(\d)\s+(px|r?em|pt|v[hw]|%)/gi, '$1$2')
    .split(/\s+/)
    .map((part) => (Number(part) ? `${part}px` : part))
    .join(' ');

/** A length of a style, or several. It counts while it is typed, and gets its unit when the field is left. */
@Component({
  selector: 'length-field',
  imports: [FormFieldComponent],
  template: `
    <form-field [label]="label()">
      <input
        #field
        class="form-control"
        spellcheck="false"
        [value]="text()"
        (input)="onTyping(field.value)"
        (change)="text.set(value())"
      />
    </form-field>
  `,
})
export class LengthFieldComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  readonly value = model.required<string>();
  /** What an emptied field goes back to. */
  readonly initial = input('');

  protected readonly text = linkedSignal(this.value);

  protected onTyping(text: string): void {
    this.value.set(withUnits(text.trim()) || this.initial());
    this.text.set(text);
  }
}
