import { Component } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { channelForm } from './channel-form';
import { ChannelFrameComponent } from './channel-frame.component';

/** The applet on a Facebook page. */
@Component({
  selector: 'publishing-facebook',
  imports: [ChannelFrameComponent, FormFieldComponent],
  template: `
    <channel-frame saveText="publishing-facebook.component.html.Install" [channel]="channel">
      <form-field label="publishing-facebook.component.html.Name" [field]="channel.fields.Name" />
    </channel-frame>
  `,
})
export class PublishingFacebookComponent {
  protected readonly channel = channelForm({
    channel: () => 'facebook',
    values: (LayoutTemplateId) => ({ Name: '', LayoutTemplateId }),
    rules: ({ Name, LayoutTemplateId }) => {
      required(Name);
      required(LayoutTemplateId);
    },
  });
}
