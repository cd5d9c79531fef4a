import { Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';

/** What the planner is called on its page. */
@Component({
  selector: 'planner-widget-editor',
  imports: [TranslatePipe],
  template: `
    <label class="form-label" for="Header">{{ 'planner-widget-editor.component.html.Header' | translate }}</label>
    <input #field id="Header" type="text" class="form-control" [value]="header()" (input)="header.set(field.value)" />
  `,
})
export class PlannerWidgetEditorComponent implements WidgetEditor {
  readonly widget = model.required<AppletObjectWidget>();
  protected readonly header = setting(this.widget, 'header', '');
}
