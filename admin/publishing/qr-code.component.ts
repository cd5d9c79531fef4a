import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QR_SIZE } from '@velko/core/media/qr-picture';
import { qrCode } from './qr-code';

/** The code, on white whatever stands around it. */
@Component({
  selector: 'qr-code',
  imports: [TranslatePipe],
  template: `
    <img
      [src]="code.picture()"
      [width]="size"
      [height]="size"
      [alt]="'publishing-qr.component.html.QR code' | translate"
    />
  `,
  styles: `
    :host {
      display: inline-block;
      justify-self: start;
      max-width: 100%;
      border: 1px solid var(--v-line);
      border-radius: var(--v-radius-lg);
      background: white;
    }
    img {
      max-width: 100%;
      height: auto;
      border-radius: inherit;
    }
  `,
})
export class QrCodeComponent {
  protected readonly code = qrCode();
  protected readonly size = QR_SIZE;
}
