import { Component, inject, signal } from '@angular/core';
import { required } from '@angular/forms/signals';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { savedForm } from '@velko/core/panes/saved-form';
import type { Applet } from '@velko/records/applet';
import type { AppletIntegrationRssFeed } from '@velko/records/applet-integration-rss-feed';
import { RssFeedService } from './rss-feed.service';

/** One feed address, stored or new. Closes with true once it is saved. */
@Component({
  selector: 'integration-rss-feeds-detail',
  imports: [DialogFrameComponent, FormFieldComponent],
  template: `
    <dialog-frame
      [title]="rssFeed()?.name ?? 'integration-rss-feeds.component.html.New RSS feed'"
      [confirmText]="canEdit() ? 'integration-rss-feeds-detail.component.html.Save' : undefined"
      [saving]="form"
    >
      <div [class.read-only]="!canEdit()" [attr.inert]="canEdit() ? null : ''">
        <form-field label="integration-rss-feeds-detail.component.html.Name" [field]="form.fields.Name" />
        <form-field type="url" label="integration-rss-feeds-detail.component.html.Url" [field]="form.fields.Url" />
      </div>
    </dialog-frame>
  `,
})
export class IntegrationRssFeedsDetailComponent {
  private readonly modal = inject(NgbActiveModal);
  private readonly service = inject(RssFeedService);

  readonly rssFeed = signal<AppletIntegrationRssFeed | undefined>(undefined);
  readonly applet = signal<Pick<Applet, 'appletId' | 'appletGuid'>>({ appletId: 0, appletGuid: '' });
  readonly canEdit = signal(false);

  protected readonly form = savedForm({
    record: () => 'feed',
    refresh: async () => {
      const { appletIntegrationRssFeedGuid: guid } = this.rssFeed() ?? {};
      const feeds = guid ? await this.service.getFeeds(this.applet().appletGuid) : [];
      this.rssFeed.update((feed) => feeds.find((each) => each.appletIntegrationRssFeedGuid === guid) ?? feed);
    },
    stored: () => ({ Name: this.rssFeed()?.name ?? '', Url: this.rssFeed()?.url ?? '' }),
    rules: (feed) => {
      required(feed.Name);
      required(feed.Url);
    },
    save: async (values) => {
      const { appletIntegrationRssFeedId = 0, appletIntegrationRssFeedGuid: guid } = this.rssFeed() ?? {};
      const { appletId: AppletId } = this.applet();
      const body = { AppletId, AppletIntegrationRssFeedId: appletIntegrationRssFeedId, ...values };
      await (guid ? this.service.putFeed(guid, body) : this.service.postFeed(body));
    },
    saved: () => this.modal.close(true),
    success: 'integration-rss-feeds-detail.component.ts.The RSS feed has been saved',
  });
}
