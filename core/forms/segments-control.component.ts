import { Component, inject, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import type { Choice } from './choice-control.component';
import { LabelledDirective } from './labelled.directive';

/** One of a few, in words: a kind of view, a kind of chart. */
@Component({
  selector: 'segments-control',
  imports: [LabelledDirective, TranslatePipe],
  template: `
    <div labelled class="segments" role="group">
      @for (choice of choices(); track choice.id) {
        <button
          type="button"
          [class.active]="choice.id === value()"
          [attr.aria-pressed]="choice.id === value()"
          [disabled]="disabled()"
          (click)="value.set(choice.id)"
        >
          @if (choice.icon; as icon) {
            <i class="fa" [class]="icon"></i>
          }
          {{ choice.text | translate }}
        </button>
      }
    </div>
  `,
})
export class SegmentsControlComponent implements FormValueControl<string | number | null> {
  readonly value = model<string | number | null>(null);
  readonly disabled = input(false);
  readonly choices = input.required<readonly Choice[]>();

  constructor() {
    inject(KitStyles);
  }
}
