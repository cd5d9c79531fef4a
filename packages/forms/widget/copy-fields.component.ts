import { Component, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import type { CopyMail } from '../shared/copy-mail';

@Component({
  selector: 'copy-fields',
  imports: [FormField, FormFieldComponent],
  template: `
    <form-field isRequired label="forms-widget.component.html.Email address" [field]="mail().email">
      <input type="email" autocomplete="email" class="form-control" [formField]="mail().email" />
    </form-field>
    <form-field label="forms-widget.component.html.Message" [field]="mail().message">
      <textarea rows="3" class="form-control" [formField]="mail().message"></textarea>
    </form-field>
  `,
})
export class CopyFieldsComponent {
  readonly mail = input.required<FieldTree<CopyMail>>();
}
