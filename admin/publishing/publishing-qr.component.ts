import { Component } from '@angular/core';
import { required } from '@velko/core/forms/required';
import { channelForm } from './channel-form';
import { ChannelFrameComponent } from './channel-frame.component';
import { LayoutTemplateFieldComponent } from './layout-template-field.component';
import { QrCodeComponent } from './qr-code.component';
import { QrDownloadComponent } from './qr-download.component';

/** The code that opens the applet, and how the applet looks to those who come by it. */
@Component({
  selector: 'publishing-qr',
  imports: [ChannelFrameComponent, LayoutTemplateFieldComponent, QrCodeComponent, QrDownloadComponent],
  template: `
    <channel-frame [channel]="channel">
      <qr-download paneTools />
      <layout-template-field [field]="channel.fields.LayoutTemplateId" [templates]="channel.layoutTemplates()" />
      <qr-code />
    </channel-frame>
  `,
})
export class PublishingQRComponent {
  protected readonly channel = channelForm({
    channel: () => 'qr',
    values: (LayoutTemplateId) => ({ LayoutTemplateId }),
    rules: ({ LayoutTemplateId }) => required(LayoutTemplateId),
  });
}
