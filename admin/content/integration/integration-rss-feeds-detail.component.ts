import { Component, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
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
        <form-field label="integration-rss-feeds-detail.component.html.Name" [field]="form.fields.name" />
        <form-field type="url" label="integration-rss-feeds-detail.component.html.Url" [field]="form.fields.url" />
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
      const feeds = guid ? await this.service.getAll(this.applet().appletGuid) : [];
      this.rssFeed.update((feed) => feeds.find((each) => each.appletIntegrationRssFeedGuid === guid) ?? feed);
    },
    stored: () => ({ name: this.rssFeed()?.name ?? '', url: this.rssFeed()?.url ?? '' }),
    rules: (feed) => {
      required(feed.name);
      required(feed.url);
    },
    save: async (values) => {
      const { appletIntegrationRssFeedId = 0, appletIntegrationRssFeedGuid } = this.rssFeed() ?? {};
      const { appletId } = this.applet();
      await this.service.save({ appletId, appletIntegrationRssFeedId, appletIntegrationRssFeedGuid, ...values });
    },
    saved: () => this.modal.close(true),
    success: 'integration-rss-feeds-detail.component.ts.The RSS feed has been saved',
  });
}
