import { Component, computed, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { readChoices } from '@velko/records/field-options';
import { LabelledDirective } from '../forms/labelled.directive';

interface ChoiceOption {
  /** Shown as it stands. */
  readonly text: string;
  /** What the answer keeps of it. */
  readonly value: string;
}
let count = 0;

/** All options side by side, of which one or several can be taken. The value joins them by ",", as they were taken. */
@Component({
  selector: 'choices-control',
  imports: [LabelledDirective],
  template: `
    <div labelled class="choices" [attr.role]="isMultiple() ? 'group' : 'radiogroup'">
      @for (option of options(); track $index) {
        <label class="choice" [attr.field-value]="option.value">
          <input
            #box
            class="form-check-input"
            [type]="isMultiple() ? 'checkbox' : 'radio'"
            [name]="group"
            [disabled]="disabled()"
            [checked]="chosen().includes(option.value)"
            (click)="onClick(option.value)"
            (change)="onChange(option.value, box.checked)"
          />
          {{ option.text }}
        </label>
      }
    </div>
  `,
})
export class ChoicesControlComponent implements FormValueControl<string | null> {
  readonly value = model<string | null>(null);
  readonly disabled = input(false);
  readonly options = input.required<readonly ChoiceOption[]>();
  readonly isMultiple = input(false);
  /** A second click on the one that is taken gives it back. */
  readonly canClear = input(false);

  protected readonly group = `choices-${++count}`;
  protected readonly chosen = computed(() => {
    const value = this.value() ?? '';
    const known = this.options().map((option) => option.value);
    return this.isMultiple() ? readChoices(value, known) : [value];
  });

  /** Comes before `onChange`: an option that is only just being taken is not among the chosen ones yet. */
  protected onClick(option: string): void {
    if (this.canClear() && !this.isMultiple() && this.chosen().includes(option)) this.value.set('');
  }
  protected onChange(option: string, isChosen: boolean): void {
    const others = this.isMultiple() ? this.chosen().filter((each) => each !== option) : [];
    this.value.set((isChosen ? [...others, option] : others).join(','));
  }
}
