import { Component, inject, model } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { setting, viewModes, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';

const MODE_NAMES: ReadonlyMap<string, string> = new Map([
  ['text', 'search-widget.component.html.text'],
  ['icon', 'search-widget.component.html.icon'],
  ['thumbnail', 'search-widget.component.html.thumbnail'],
  ['puff', 'search-widget.component.html.puff'],
]);

/** What a search field says, how it searches, and what its results show. */
@Component({
  selector: 'search-widget',
  imports: [CheckControlComponent, ChoiceFieldComponent, FormFieldComponent],
  template: `
    @if (modes().length) {
      <choice-field label="search-widget.component.html.View mode" [choices]="modes()" [(value)]="viewMode" />
    }
    <form-field label="search-widget.component.html.Watermark">
      <input #watermark class="form-control" [value]="placeholder()" (input)="placeholder.set(watermark.value)" />
    </form-field>
    <check-control text="search-widget.component.html.Allow free text search" [(checked)]="allowFreeTextSearch" />
  `,
})
export class SearchWidgetEditorComponent implements WidgetEditor {
  readonly widget = model.required<AppletObjectWidget>();

  protected readonly modes = viewModes(this.widget, MODE_NAMES);
  protected readonly viewMode = setting(this.widget, 'viewMode', 'text');
  private readonly defaultText = inject(TranslateService).instant('search.component.ts.Search') as string;
  protected readonly placeholder = setting(this.widget, 'placeholder', this.defaultText);
  protected readonly allowFreeTextSearch = setting(this.widget, 'allowFreeTextSearch', false);
}
