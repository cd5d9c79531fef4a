import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { recordList } from '@velko/core/lists/record-list';
import type { AppletIntegrationRssFeed } from '@velko/records/applet-integration-rss-feed';
import { IntegrationRssFeedsDetailComponent } from './integration-rss-feeds-detail.component';
import { RssFeedService } from './rss-feed.service';

/** The feed addresses of an applet. */
@Component({
  selector: 'integration-rss-feeds',
  imports: [DatePipe, LoadingStateComponent, TranslatePipe],
  templateUrl: './integration-rss-feeds.component.html',
})
export class IntegrationRssFeedsComponent {
  private readonly area = inject(AppletArea);
  private readonly dialogs = inject(DialogService);

  protected readonly feeds = recordList(() => this.area.applet().appletGuid, inject(RssFeedService), {
    by: 'name',
    isOrdered: true,
    question: 'integration-rss-feeds.component.html.Do you want to delete this RSS feed?',
    deleted: 'integration-rss-feeds.component.ts.The RSS feed has been deleted',
    can: (right) => this.area.hasPermission(right, 'integration-rss-feeds'),
  });

  protected async onOpen(feed?: AppletIntegrationRssFeed): Promise<void> {
    const prepare = (dialog: IntegrationRssFeedsDetailComponent) => {
      dialog.applet.set(this.area.applet());
      dialog.rssFeed.set(feed);
      dialog.canEdit.set(this.feeds.can(feed ? 'edit' : 'create'));
    };
    if (await this.dialogs.open(IntegrationRssFeedsDetailComponent, prepare, 'lg')) this.feeds.reload();
  }
}
