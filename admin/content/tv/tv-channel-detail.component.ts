import { Component, input } from '@angular/core';
import { TVChannelEditorComponent } from './tv-channel-editor.component';

/** Gives each channel an editor of its own, which outlives its tabs. */
@Component({
  selector: 'tv-channel-detail',
  imports: [TVChannelEditorComponent],
  template: `
    @for (guid of [guid()]; track guid) {
      <tv-channel-editor [guid]="guid" [property]="property()" />
    }
  `,
})
export class TVChannelDetailComponent {
  /** From the address; "create" for a new channel. */
  readonly guid = input.required<string>();
  readonly property = input.required<string>();
}
