import { Component, inject, input, model } from '@angular/core';
import type { FormCheckboxControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

/** On or off, with its text at the left. The whole line is the switch. */
@Component({
  selector: 'switch-control',
  imports: [TranslatePipe],
  template: `
    <label class="form-switch switch">
      @if (hint(); as hint) {
        <span>
          <b>{{ text() | translate }}</b>
          <small>{{ hint | translate }}</small>
        </span>
      } @else {
        {{ text() | translate }}
      }
      <input
        #box
        type="checkbox"
        role="switch"
        class="form-check-input"
        [disabled]="disabled()"
        [checked]="checked()"
        (change)="checked.set(box.checked)"
      />
    </label>
  `,
  host: { class: 'd-block' },
})
export class SwitchControlComponent implements FormCheckboxControl {
  readonly checked = model(false);
  readonly disabled = input(false);
  /** Translation keys. */
  readonly text = input.required<string>();
  /** What it does, in more words. */
  readonly hint = input<string>();

  constructor() {
    inject(KitStyles);
  }
}
