import { Component, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LabelledDirective } from './labelled.directive';

export interface Choice {
  readonly id: string | number;
  /** A translation key, or a record's name. */
  readonly text: string;
  /** The record's own colour. */
  readonly color?: string;
  /** A glyph's class, where choices stand as segments. */
  readonly icon?: string;
}
let count = 0;

/** A few choices side by side, of which one is taken. */
@Component({
  selector: 'choice-control',
  imports: [LabelledDirective, TranslatePipe],
  template: `
    <div labelled role="radiogroup" class="d-flex flex-wrap column-gap-4">
      @for (choice of choices(); track choice.id) {
        <label class="form-check">
          <input
            type="radio"
            class="form-check-input"
            [name]="group"
            [disabled]="disabled()"
            [checked]="choice.id === value()"
            (change)="value.set(choice.id)"
          />
          @if (choice.color; as color) {
            <span class="mark align-text-bottom me-1" [style.--mark]="color"></span>
          }
          {{ choice.text | translate }}
        </label>
      }
    </div>
  `,
})
export class ChoiceControlComponent implements FormValueControl<string | number | null> {
  readonly value = model<string | number | null>(null);
  readonly disabled = input(false);
  readonly choices = input.required<readonly Choice[]>();

  protected readonly group = `choice-${++count}`;
}
