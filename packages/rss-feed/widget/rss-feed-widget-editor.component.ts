import { Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';

@Component({
  selector: 'rss-feed-widget-editor',
  imports: [TranslatePipe],
  template: `
    <label class="form-label" for="RssFeedUrl">
      {{ 'rss-feed-widget-editor.component.html.Rss-feed url (address)' | translate }}
    </label>
    <input
      #field
      id="RssFeedUrl"
      name="RssFeedUrl"
      type="url"
      class="form-control"
      [value]="rssFeedUrl()"
      (change)="rssFeedUrl.set(field.value.trim())"
    />
  `,
})
export class RssFeedWidgetEditorComponent implements WidgetEditor {
  readonly widget = model.required<AppletObjectWidget>();
  protected readonly rssFeedUrl = setting(this.widget, 'rssFeedUrl', '');
}
