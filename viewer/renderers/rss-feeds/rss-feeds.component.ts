import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { type FeedItem, FeedItemComponent } from '@velko/core/feeds/feed-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { AppletObject } from '@velko/records/applet-object';
import { VIEWER_PROGRAM } from '../../program/viewer-program';

/** A feed that an object carries, as its channel was last read. */
export interface AppletObjectRssFeed {
  appletObjectRssFeedGuid: string;
  name: string;
  /** Seconds; none or 0 for a feed that is read once. */
  refreshInterval?: number | null;
  channel?: { items?: FeedItem[] | null } | null;
}
const LONGEST_TIMER_MS = 2 ** 31 - 1;

/** Shows one of the object's RSS feeds, and reads it again as often as the feed says. */
@Component({
  selector: 'rss-feeds',
  imports: [FeedItemComponent, LoaderComponent, SafePipe],
  template: `
    @if (feeds.isLoading() && !feed()) {
      <loader class="data-loader" [loaderType]="loaderType()" [text]="loadingText()" />
    }
    @if (feed(); as feed) {
      <div class="rss-feed" [attr.style]="style() | safe: 'style'">
        @for (item of feed.channel?.items; track $index) {
          <feed-item class="rss-item" [item]="item" [isDateLast]="true" />
        }
      </div>
    }
  `,
})
export class RssFeedsComponent {
  private readonly program = inject(VIEWER_PROGRAM);

  readonly object = input<AppletObject>();
  /** The object's first feed without one. */
  readonly rssFeedName = input<string | null>();
  readonly style = input<string | null>();
  readonly loaderType = input('circles');
  readonly loadingText = input('rss-feeds.component.ts.Loading RSS-feed');

  protected readonly feeds = loaded(
    () => this.object()?.appletObjectGuid,
    (guid) => this.getFeeds(guid),
    [],
  );
  protected readonly feed = computed(() => {
    const name = this.rssFeedName();
    return this.feeds.value().find((feed) => !name || feed.name === name);
  });
  private readonly refreshInterval = computed(() => Number(this.feed()?.refreshInterval) || 0);

  constructor() {
    effect((onCleanup) => {
      const milliseconds = this.refreshInterval() * 1000;
      if (milliseconds <= 0) return;
      const timer = setInterval(() => this.feeds.reload(), Math.min(milliseconds, LONGEST_TIMER_MS));
      onCleanup(() => clearInterval(timer));
    });
  }

  private async getFeeds(appletObjectGuid: string): Promise<AppletObjectRssFeed[]> {
    try {
      return await this.program.get(
        address`api/appletobjectrssfeeds/${appletObjectGuid}` + query({ includes: 'Channel' }),
      );
    } catch (failure) {
      const shown = untracked(this.feeds.value);
      if (shown.length) return shown; // a later refresh may succeed
      throw failure;
    }
  }
}
