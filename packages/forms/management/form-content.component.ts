import { Component, input } from '@angular/core';
import { FormEntryComponent } from './form-entry.component';

/** Gives each entry a page of its own, which outlives its tabs. */
@Component({
  selector: 'form-content',
  imports: [FormEntryComponent],
  template: `
    @for (guid of [formContentGuid()]; track guid) {
      <form-entry [formGuid]="formGuid()" [guid]="guid" [property]="property()" />
    }
  `,
})
export class FormContentComponent {
  /** From the address; "create" for a new entry. */
  readonly formContentGuid = input.required<string>();
  readonly formGuid = input.required<string>();
  readonly property = input.required<string>();
}
