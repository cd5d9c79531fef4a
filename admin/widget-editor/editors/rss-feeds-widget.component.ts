import { Component, inject, input, model } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { loaded } from '@velko/core/lists/loaded';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import type { AppletObjectRssFeed } from '@velko/viewer/renderers/rss-feeds/rss-feeds.component';
import { NameFieldComponent } from './name-field.component';

/** Which of the object's RSS feeds a widget shows. */
@Component({
  selector: 'rss-feeds-widget',
  imports: [NameFieldComponent],
  template: `
    <name-field
      label="rss-feeds-widget.component.html.RSS feed"
      [widget]="widget()"
      [records]="feeds.value()"
      [(name)]="rssFeedName"
    />
  `,
})
export class RssFeedsWidgetEditorComponent implements WidgetEditor {
  private readonly api = inject(ApiService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly object = input.required<AppletObject>();

  protected readonly rssFeedName = setting<string | null>(this.widget, 'rssFeedName', null);
  protected readonly feeds = loaded(
    () => this.object().appletObjectGuid,
    (guid) => this.api.get<AppletObjectRssFeed[]>(address`api/appletobjectrssfeeds/${guid}`),
    [],
  );
}
