import { Component } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { channelForm } from './channel-form';
import { ChannelFrameComponent } from './channel-frame.component';

/** The applet on a Facebook page. */
@Component({
  selector: 'publishing-facebook',
  imports: [ChannelFrameComponent, FormField, FormFieldComponent, TranslatePipe],
  template: `
    <channel-frame saveText="publishing-facebook.component.html.Install" [channel]="channel">
      <form-field label="publishing-facebook.component.html.Name" [field]="channel.fields.Name">
        <input
          class="form-control"
          [placeholder]="'publishing-facebook.component.html.Name' | translate"
          [formField]="channel.fields.Name"
        />
      </form-field>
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
