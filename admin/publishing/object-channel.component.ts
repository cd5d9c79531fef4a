import { Component, computed, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { required } from '@velko/core/forms/required';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { channelForm } from './channel-form';
import { ChannelFrameComponent } from './channel-frame.component';
import { type ChannelName, channels } from './channels';

/** Whether an object is published on a channel. */
@Component({
  selector: 'object-channel',
  imports: [ChannelFrameComponent, FormField, SwitchControlComponent, TranslatePipe],
  template: `
    <channel-frame [channel]="form">
      <ng-content select="[paneTools]" ngProjectAs="[paneTools]" />
      <div class="channel-cards">
        <section class="channel-card">
          <h3>{{ heading() | translate }}</h3>
          <switch-control text="publishing.component.html.Publish" [formField]="form.fields.IsPublished" />
        </section>
        <ng-content />
      </div>
    </channel-frame>
  `,
  styleUrl: './channel-cards.css',
})
export class ObjectChannelComponent {
  readonly channel = input.required<ChannelName>();

  protected readonly heading = computed(() => channels[this.channel()].heading);
  protected readonly form = channelForm({
    channel: this.channel,
    // An object that nobody has taken away from a channel is shown there.
    values: (LayoutTemplateId) => ({ LayoutTemplateId, IsPublished: true }),
    rules: ({ LayoutTemplateId }) => required(LayoutTemplateId),
  });
}
