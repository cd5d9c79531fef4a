import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { qrCode } from './qr-code';

/** Gives the code away as a picture, to be printed. */
@Component({
  selector: 'qr-download',
  imports: [TranslatePipe],
  template: `
    <a
      class="btn btn-light"
      [title]="'publishing-qr.component.html.Download QR-code' | translate"
      [href]="code.picture()"
      [download]="code.fileName()"
    >
      <i class="fa fa-download"></i>
    </a>
  `,
})
export class QrDownloadComponent {
  protected readonly code = qrCode();
}
