import { Component, input } from '@angular/core';
import { FormDesignerComponent } from './form-designer.component';

/** Gives each form a designer of its own, which outlives its tabs. */
@Component({
  selector: 'form-detail',
  imports: [FormDesignerComponent],
  template: `
    @for (guid of [formGuid()]; track guid) {
      <form-designer [guid]="guid" [property]="property()" />
    }
  `,
})
export class FormDetailComponent {
  /** From the address; "create" for a new form. */
  readonly formGuid = input.required<string>();
  readonly property = input.required<string>();
}
