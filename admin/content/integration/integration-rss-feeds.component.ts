import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import type { AppletIntegrationRssFeed } from '@velko/records/applet-integration-rss-feed';
import type { PermissionRight } from '@velko/records/plugin';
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
  private readonly deletions = inject(DeletionService);
  private readonly dialogs = inject(DialogService);
  private readonly service = inject(RssFeedService);

  protected readonly feeds = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getFeeds(guid),
    [],
  );

  protected can(right: PermissionRight): boolean {
    return this.area.hasPermission(right, 'integration-rss-feeds');
  }
  protected async onOpen(feed?: AppletIntegrationRssFeed): Promise<void> {
    const prepare = (dialog: IntegrationRssFeedsDetailComponent) => {
      dialog.applet.set(this.area.applet());
      dialog.rssFeed.set(feed);
      dialog.canEdit.set(this.can(feed ? 'edit' : 'create'));
    };
    if (await this.dialogs.open(IntegrationRssFeedsDetailComponent, prepare, 'lg')) this.feeds.reload();
  }
  protected async onDeleteFeed({ appletIntegrationRssFeedGuid }: AppletIntegrationRssFeed): Promise<void> {
    await this.deletions.delete({
      question: 'integration-rss-feeds.component.html.Do you want to delete this RSS feed?',
      success: 'integration-rss-feeds.component.ts.The RSS feed has been deleted',
      request: () => this.service.deleteFeed(appletIntegrationRssFeedGuid),
      list: this.feeds,
    });
  }
}
