import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { toggled } from '@velko/core/lists/toggled';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import type { AppletTVChannel } from '@velko/records/applet-tv-channel';

/** Which of the applet's TV channels a player shows, in the order in which they were ticked. */
@Component({
  selector: 'tv-player-widget',
  imports: [CheckControlComponent, TranslatePipe],
  template: `
    <fieldset class="field">
      <legend class="form-label">{{ 'tv-player-widget.component.html.Choose TV-channels' | translate }}</legend>
      @for (channel of tvChannels.value(); track channel.appletTVChannelGuid) {
        <check-control
          [text]="channel.name"
          [checked]="names().includes(channel.name)"
          (checkedChange)="onToggleTVChannelName(channel)"
        />
      }
    </fieldset>
  `,
  styles: `
    check-control {
      margin-bottom: var(--v-2);
    }
  `,
})
export class TvPlayerWidgetEditorComponent implements WidgetEditor {
  private readonly api = inject(ApiService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  private readonly tvChannelNames = setting<readonly string[] | string>(this.widget, 'tvChannelNames', []);
  protected readonly names = computed(() => [this.tvChannelNames()].flat());
  protected readonly tvChannels = loaded(
    () => this.applet().appletGuid,
    (guid) => this.api.get<AppletTVChannel[]>(address`api/applettvchannels/${guid}`),
    [],
  );

  protected onToggleTVChannelName({ name }: AppletTVChannel): void {
    this.tvChannelNames.set(toggled(this.names(), name));
  }
}
