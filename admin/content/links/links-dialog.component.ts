import { Component, signal } from '@angular/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { type AppletObject, LinkType } from '@velko/records/applet-object';
import { LinksManagerComponent } from './links-manager.component';

/** The link manager over the widget editor, which keeps its changes meanwhile. */
@Component({
  selector: 'links-dialog',
  imports: [DialogFrameComponent, LinksManagerComponent],
  template: `
    <dialog-frame title="links-widget.component.html.Manage links">
      @if (object(); as object) {
        <links [object]="object" [linkType]="linkType()" />
      }
    </dialog-frame>
  `,
})
export class LinksDialogComponent {
  readonly object = signal<AppletObject | undefined>(undefined);
  readonly linkType = signal<number>(LinkType.Object);
}
