import { Component } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { required } from '@velko/core/forms/required';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { channelForm } from './channel-form';
import { ChannelFrameComponent } from './channel-frame.component';

/** Whether an object is published in the web portal and in the portal's app. */
@Component({
  selector: 'object-portal',
  imports: [ChannelFrameComponent, FormField, SwitchControlComponent, TranslatePipe],
  template: `
    <channel-frame [channel]="channel">
      <div class="channel-cards">
        <section class="channel-card">
          <h3><i class="fa fa-globe"></i>{{ 'publishing-portal.component.html.Web-portal' | translate }}</h3>
          <switch-control text="publishing.component.html.Publish" [formField]="channel.fields.PublishOnWeb" />
          <switch-control
            text="publishing-portal.component.html.Indexable for search engines"
            [formField]="channel.fields.IsIndexable"
          />
        </section>
        <section class="channel-card">
          <h3><i class="fa fa-mobile"></i>{{ 'publishing-portal.component.html.App-portal' | translate }}</h3>
          <switch-control text="publishing.component.html.Publish" [formField]="channel.fields.PublishInApp" />
        </section>
      </div>
    </channel-frame>
  `,
  styleUrl: './channel-cards.css',
})
export class ObjectPortalComponent {
  protected readonly channel = channelForm({
    channel: () => 'portal',
    values: (layout) => ({
      PublishOnWeb: true, // as long as nobody has taken it away
      PublishInApp: true,
      IsIndexable: false,
      WebLayoutTemplateId: layout,
      AppLayoutTemplateId: layout,
    }),
    rules: (portal) => {
      required(portal.WebLayoutTemplateId);
      required(portal.AppLayoutTemplateId);
    },
  });
}
