import { Component, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import type { FormDesign } from './form-designer.component';

/** What else becomes of entries: their files in the applet's archive, and a feed of them. */
@Component({
  selector: 'form-integrations',
  imports: [FormField, FormFieldComponent, SwitchControlComponent, TranslatePipe],
  templateUrl: './form-integrations.component.html',
  styles: `
    /* As wide as the fields of the other tabs */
    :host {
      display: block;
      max-width: 43rem;
    }
  `,
})
export class FormIntegrationsComponent {
  readonly design = input.required<FieldTree<FormDesign>>();
  /** The open tab. */
  readonly property = input.required<string>();
  /** The feed's address; the services give it with the first save. */
  readonly rssUrl = input<string | null>();
}
