import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands beside a field's label and opens what helps to fill it in: <help-button labelEnd [isOpen]="…" (pressed)="…" /> */
@Component({
  selector: 'help-button',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="help-icon help-icon-field"
      [attr.aria-expanded]="isOpen()"
      [attr.aria-label]="'help-button.component.ts.Help' | translate"
      (click)="pressed.emit()"
    >
      <i class="fa fa-question-circle"></i>
    </button>
  `,
  styles: ':host { display: contents; }',
})
export class HelpButtonComponent {
  readonly isOpen = input.required<boolean>();
  readonly pressed = output<void>();
}
