import { Component, input } from '@angular/core';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { type AppletObjectChatMessageFile, ChatFileType } from '@velko/records/applet-object-chat';

/** When this was loaded: a thumbnail kept from an earlier visit may be of an earlier state of the conversion. */
const dt = Date.now();

/** One attachment of a message: pictures and films in place, anything else as a link. */
@Component({
  selector: 'chat-file',
  imports: [LoaderComponent, OutsideLinkDirective],
  template: `
    @let shown = file();
    @if (shown.fileType === types.Image) {
      <img class="photo" [src]="shown.filePath" [alt]="shown.fileName" [title]="shown.fileName" />
    } @else if (shown.fileType !== types.Video) {
      <a class="document" [outsideLink]="shown.filePath">
        <img [src]="shown.thumbnailPath" [alt]="shown.fileName" [title]="shown.fileName" />
        <span aria-hidden="true">{{ shown.fileName }}</span>
      </a>
    } @else if (shown.isConverting) {
      <img class="video" alt="Converting video" title="Converting video" [src]="shown.thumbnailPath + '?' + dt" />
      <loader class="converting" loaderType="circles" text="chat-content.component.html.Converting" />
    } @else {
      <video class="video" controls preload="none" [poster]="shown.thumbnailPath" [src]="shown.filePath"></video>
    }
  `,
})
export class ChatFileComponent {
  readonly file = input.required<AppletObjectChatMessageFile>();
  protected readonly types = ChatFileType;
  protected readonly dt = dt;
}
