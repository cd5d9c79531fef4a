import { Component, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LoaderComponent } from '../lists/loader.component';
import { CodeEditorComponent } from './code-editor.component';

/** Style rules, with colours for the eye and suggestions on Ctrl + space. */
@Component({
  selector: 'code-control',
  imports: [CodeEditorComponent, LoaderComponent, TranslatePipe],
  template: `
    @defer (on immediate) {
      <code-editor [(value)]="value" [disabled]="disabled()" />
    } @placeholder {
      <loader class="editor-loader" />
    } @error {
      <p class="field-error">{{ 'loading-state.component.html.This could not be fetched' | translate }}</p>
    }
  `,
})
export class CodeControlComponent implements FormValueControl<string | null> {
  readonly value = model<string | null>('');
  readonly disabled = input(false);
}
