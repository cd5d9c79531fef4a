import { Component, input } from '@angular/core';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import type { Saving } from '@velko/core/panes/saved-form';
import type { ChannelForm } from './channel-form';

/**
 * What all channels have around their fields. Rights are asked by the services alone: whoever gets here may try. Further
 * tools for the row above are given with the attribute `paneTools`.
 */
@Component({
  selector: 'channel-frame',
  imports: [LoadingStateComponent, SavePaneComponent],
  template: `
    @if (channel().isOpen()) {
      <save-pane [saving]="channel()" [saveText]="saveText()">
        <ng-content select="[paneTools]" ngProjectAs="[paneTools]" />
        <ng-content />
      </save-pane>
    } @else {
      <loading-state text="publishing.component.html.Loading" [of]="channel().reading()" />
    }
  `,
})
export class ChannelFrameComponent {
  readonly channel = input.required<Saving & Pick<ChannelForm<unknown>, 'isOpen' | 'reading'>>();
  readonly saveText = input('save-pane.component.html.Save');
}
