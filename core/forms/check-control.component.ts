import { Component, type ElementRef, input, model, viewChild, ViewEncapsulation } from '@angular/core';
import type { FormCheckboxControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';

/** A check box with its text beside it, on a row of its own. */
@Component({
  selector: 'check-control',
  imports: [TranslatePipe],
  template: `
    <label class="form-check">
      <input
        #box
        type="checkbox"
        class="form-check-input"
        [disabled]="disabled()"
        [checked]="checked()"
        (change)="checked.set(box.checked)"
      />
      {{ text() | translate }}
    </label>
    @if (hint(); as hint) {
      <p class="field-hint">{{ hint | translate }}</p>
    }
  `,
  styleUrl: './form-field.component.css',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'field' },
})
export class CheckControlComponent implements FormCheckboxControl {
  readonly checked = model(false);
  readonly disabled = input(false);
  /** Translation keys. */
  readonly text = input.required<string>();
  readonly hint = input<string>();
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  focus(): void {
    this.box().nativeElement.focus();
  }
}
