import { Component, inject } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { MediaListComponent } from './media-list.component';

/** The media library on the applet's page, where each file has an address. */
@Component({
  selector: 'media',
  imports: [MediaListComponent],
  template: '<media-list [applet]="area.applet()" [url]="area.url()" />',
})
export class MediaLibraryComponent {
  protected readonly area = inject(AppletArea);
}
