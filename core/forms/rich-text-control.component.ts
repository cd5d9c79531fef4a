import { Component, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LoaderComponent } from '../lists/loader.component';
import { RichTextEditorComponent } from './rich-text-editor.component';

/** Formatted text; its value is HTML, kept as it was but for what the member edits. */
@Component({
  selector: 'rich-text-control',
  imports: [LoaderComponent, RichTextEditorComponent, TranslatePipe],
  template: `
    @defer (on immediate) {
      <rich-text-editor [(value)]="value" [disabled]="disabled()" />
    } @placeholder {
      <loader class="editor-loader" />
    } @error {
      <p class="field-error">{{ 'loading-state.component.html.This could not be fetched' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class RichTextControlComponent implements FormValueControl<string | null> {
  readonly value = model<string | null>('');
  readonly disabled = input(false);
}
