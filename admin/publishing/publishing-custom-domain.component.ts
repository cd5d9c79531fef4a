import { Component, inject } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import type { AppletDomain } from '@velko/records/applet';
import { AppletWorkspace } from '../workspace/applet-workspace';
import { channelForm } from './channel-form';
import { ChannelFrameComponent } from './channel-frame.component';
import { LayoutTemplateFieldComponent } from './layout-template-field.component';

/** The applet under a domain of the customer's own. */
@Component({
  selector: 'publishing-custom-domain',
  imports: [ChannelFrameComponent, FormFieldComponent, LayoutTemplateFieldComponent],
  template: `
    <channel-frame [channel]="channel">
      <form-field type="url" label="publishing-custom-domain.component.html.Domain" [field]="channel.fields.Domain" />
      <layout-template-field [field]="channel.fields.LayoutTemplateId" [templates]="channel.layoutTemplates()" />
    </channel-frame>
  `,
})
export class PublishingCustomDomainComponent {
  private readonly workspace = inject(AppletWorkspace);

  protected readonly channel = channelForm({
    channel: () => 'domain',
    values: (LayoutTemplateId) => ({ Domain: '', LayoutTemplateId }),
    rules: ({ LayoutTemplateId }) => required(LayoutTemplateId),
    // "Open applet" and all links lead there from now on.
    saved: (domain: AppletDomain) => this.workspace.update(this.workspace.applet(), () => ({ domain })),
  });
}
