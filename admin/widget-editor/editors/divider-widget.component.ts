import { Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { LengthFieldComponent } from '../length-field.component';

/** How thick a divider's line is, how it is drawn, and in which colour. */
@Component({
  selector: 'divider-widget',
  imports: [ColorControlComponent, FormFieldComponent, LengthFieldComponent, TranslatePipe],
  templateUrl: './divider-widget.component.html',
  styleUrl: './divider-widget.component.css',
})
export class DividerWidgetEditorComponent implements WidgetEditor {
  readonly widget = model.required<AppletObjectWidget>();

  protected readonly borderWidth = setting(this.widget, 'borderWidth', '2px');
  protected readonly borderStyle = setting(this.widget, 'borderStyle', 'solid');
  protected readonly borderColor = setting<string | null>(this.widget, 'borderColor', '#000000');

  protected readonly borderStyleItems = [
    { id: 'none', name: 'divider-widget.component.html.None' },
    { id: 'solid', name: 'divider-widget.component.html.Solid' },
    { id: 'dashed', name: 'divider-widget.component.html.Dashed' },
    { id: 'dotted', name: 'divider-widget.component.html.Dotted' },
    { id: 'double', name: 'divider-widget.component.html.Double' },
    { id: 'groove', name: 'divider-widget.component.html.Groove' },
    { id: 'ridge', name: 'divider-widget.component.html.Ridge' },
  ];
}
