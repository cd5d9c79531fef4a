import { Component, computed, input } from '@angular/core';
import { type ChannelName, channels } from './channels';
import { ObjectChannelComponent } from './object-channel.component';
import { ObjectPortalComponent } from './object-portal.component';
import { PublishingGeneralComponent } from './publishing-general.component';
import { QrCodeComponent } from './qr-code.component';
import { QrDownloadComponent } from './qr-download.component';

/** How one object is published: as a whole, or on the channel whose tab is open. */
@Component({
  selector: 'object-publishing',
  imports: [
    ObjectChannelComponent,
    ObjectPortalComponent,
    PublishingGeneralComponent,
    QrCodeComponent,
    QrDownloadComponent,
  ],
  template: `
    @switch (property()) {
      @case ('general') {
        <publishing-general />
      }
      @case ('portal') {
        <object-portal />
      }
      @case ('qr') {
        <object-channel channel="qr">
          <qr-download paneTools />
          <qr-code />
        </object-channel>
      }
      @default {
        @if (channel(); as channel) {
          <object-channel [channel]="channel" />
        }
      }
    }
  `,
})
export class ObjectPublishingComponent {
  readonly property = input.required<string>();

  protected readonly channel = computed(() =>
    Object.hasOwn(channels, this.property()) ? (this.property() as ChannelName) : undefined,
  );
}
