import { Component, signal } from '@angular/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import type { Applet } from '@velko/records/applet';
import { MediaListComponent } from './media-list.component';

/** The media library over the widget editor, which keeps its changes meanwhile. */
@Component({
  selector: 'media-dialog',
  imports: [DialogFrameComponent, MediaListComponent],
  template: `
    <dialog-frame title="media-widget.component.html.Manage files">
      @if (applet(); as applet) {
        <media-list [applet]="applet" />
      }
    </dialog-frame>
  `,
})
export class MediaDialogComponent {
  readonly applet = signal<Applet | undefined>(undefined);
}
