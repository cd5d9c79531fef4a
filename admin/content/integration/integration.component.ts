import { Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import { IntegrationRssFeedsComponent } from './integration-rss-feeds.component';

const RSS_FEEDS = 'integration-rss-feeds';
const NAMES: Record<string, string> = { [RSS_FEEDS]: 'integration.component.html.integration-rss-feeds' };

/** What the applet exchanges with other places: a tab for each installed plug-in of that kind. */
@Component({
  selector: 'integration',
  imports: [IntegrationRssFeedsComponent, TranslatePipe],
  template: `
    <p>{{ 'integration.component.html.Below are your integrations for this applet.' | translate }}</p>
    <div class="nav nav-tabs" role="tablist">
      @for (plugin of plugins(); track plugin.selector) {
        <button
          type="button"
          role="tab"
          class="nav-link"
          [class.active]="plugin.selector === activeTab()"
          [attr.aria-selected]="plugin.selector === activeTab()"
          (click)="activeTab.set(plugin.selector)"
        >
          <i class="fa" [class]="plugin.icon"></i> {{ plugin.name | translate }}
        </button>
      }
    </div>
    @if (activeTab() === rssFeeds) {
      <integration-rss-feeds />
    }
  `,
})
export class IntegrationComponent {
  private readonly area = inject(AppletArea);

  protected readonly rssFeeds = RSS_FEEDS;
  protected readonly plugins = computed(() =>
    (this.area.applet().plugins ?? [])
      .flatMap(({ plugin }) => plugin ?? [])
      .filter(({ selector }) => selector.includes('integration') && this.area.hasPermission('read', selector))
      .map(({ selector, icon, name }) => ({ selector, icon, name: NAMES[selector] ?? name })),
  );
  /** A plug-in's selector. */
  protected readonly activeTab = linkedSignal(() => this.plugins()[0]?.selector);

  constructor() {
    inject(KitStyles);
  }
}
