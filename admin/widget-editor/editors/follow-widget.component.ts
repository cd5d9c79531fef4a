import { Component, inject, model } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';

/** The two faces of the follow button. */
@Component({
  selector: 'follow-widget',
  imports: [CheckControlComponent, ChoiceFieldComponent, FormFieldComponent, IconPickerComponent],
  templateUrl: './follow-widget.component.html',
})
export class FollowWidgetEditorComponent implements WidgetEditor {
  private readonly translate = inject(TranslateService);

  readonly widget = model.required<AppletObjectWidget>();

  protected readonly followIcon = setting(this.widget, 'followIcon', 'fa-user-plus');
  protected readonly followText = setting(this.widget, 'followText', this.textOf('follow.component.ts.Follow'));
  protected readonly unFollowIcon = setting(this.widget, 'unFollowIcon', 'fa-user-times');
  protected readonly unFollowText = setting(
    this.widget,
    'unFollowText',
    this.textOf('follow.component.ts.Stop follow'),
  );
  protected readonly layout = setting(this.widget, 'layout', 'fit');
  /** Only the canvas gets to see it. */
  protected readonly simulateFollow = setting(this.widget, 'simulateFollow', false);

  private readonly vertical = ` – ${this.textOf('follow-widget.component.html.Vertical')}`;
  protected readonly layouts = [
    { id: 'fit', text: 'follow-widget.component.html.Fit to text' },
    { id: 'vertical', text: this.textOf('follow-widget.component.html.Fit to text') + this.vertical },
    { id: 'full', text: 'follow-widget.component.html.Full width' },
    { id: 'full-vertical', text: this.textOf('follow-widget.component.html.Full width') + this.vertical },
  ];

  private textOf(key: string): string {
    return this.translate.instant(key) as string;
  }
}
