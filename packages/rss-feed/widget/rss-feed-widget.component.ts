import { Component, computed, inject, input } from '@angular/core';
import { query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { unlessGone } from '@velko/core/api/until-gone';
import { type FeedItem, FeedItemComponent } from '@velko/core/feeds/feed-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';

/** A feed's document, as the backend turns it from XML: an element that stands alone is no list. */
interface FeedDocument {
  readonly rss?: { readonly channel?: { readonly item?: FeedItem | readonly FeedItem[] } };
}

/** Shows the items of an RSS feed from anywhere. */
@Component({
  selector: 'rss-feed-widget',
  imports: [FeedItemComponent, SafePipe],
  template: `
    @if (items().length) {
      <div class="rss-feed rows-container" [attr.style]="style() | safe: 'style'">
        @for (item of items(); track $index) {
          <feed-item class="row rss-item" [item]="item" [applet]="applet()" />
        }
      </div>
    }
  `,
})
export class RssFeedWidgetComponent {
  private readonly api = inject(ApiService);

  readonly applet = input<Applet>();
  readonly object = input<AppletObject>();
  readonly rssFeedUrl = input<string | null>();
  readonly style = input<string | null>();

  protected readonly feed = loaded(
    () => (this.applet() && this.object() && this.rssFeedUrl()) || undefined,
    (xmlUrl) => unlessGone(this.api.get<FeedDocument>('api/common/xmltojson' + query({ xmlUrl }))),
  );
  protected readonly items = computed(() => [this.feed.value()?.rss?.channel?.item ?? []].flat());
}
