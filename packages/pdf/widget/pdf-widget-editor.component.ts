import { Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';

@Component({
  selector: 'pdf-widget-editor',
  imports: [TranslatePipe],
  template: `
    <label class="form-label" for="DownloadText">{{ 'pdf-widget-editor.component.html.Text' | translate }}</label>
    <input
      #field
      id="DownloadText"
      name="DownloadText"
      class="form-control"
      [value]="downloadText() ?? ('pdf-widget.component.ts.Save as PDF' | translate)"
      (input)="downloadText.set(field.value)"
    />
  `,
})
export class PdfWidgetEditorComponent implements WidgetEditor {
  readonly widget = model.required<AppletObjectWidget>();
  protected readonly downloadText = setting<string | undefined>(this.widget, 'downloadText', undefined);
}
