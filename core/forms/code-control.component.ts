import { Component, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { LoaderComponent } from '../lists/loader.component';
import { CodeEditorComponent } from './code-editor.component';

/** Style rules, with colours for the eye and suggestions on Ctrl + space. */
@Component({
  selector: 'code-control',
  imports: [CodeEditorComponent, LoaderComponent],
  template: `
    @defer (on immediate) {
      <code-editor [(value)]="value" [disabled]="disabled()" />
    } @placeholder {
      <loader class="editor-loader" />
    }
  `,
})
export class CodeControlComponent implements FormValueControl<string | null> {
  readonly value = model<string | null>('');
  readonly disabled = input(false);
}
