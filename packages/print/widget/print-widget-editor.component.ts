import { Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';

@Component({
  selector: 'print-widget-editor',
  imports: [TranslatePipe],
  template: `
    <label class="form-label" for="PrintText">{{ 'print-widget-editor.component.html.Text' | translate }}</label>
    <input
      #field
      id="PrintText"
      name="PrintText"
      class="form-control"
      [value]="printText() ?? ('print-widget.component.ts.Print' | translate)"
      (input)="printText.set(field.value)"
    />
  `,
})
export class PrintWidgetEditorComponent implements WidgetEditor {
  readonly widget = model.required<AppletObjectWidget>();
  protected readonly printText = setting<string | undefined>(this.widget, 'printText', undefined);
}
