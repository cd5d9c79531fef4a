import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { openPath } from '@velko/core/auth/return-path';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { PHONE } from '@velko/core/phone/phone';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { Channel } from '../applet/channel';

const MARK = 'isScanningQR';

/** Opens the applet or the object whose code is held before a phone's camera. */
@Injectable({ providedIn: 'root' })
export class QrReader {
  private readonly appUrl = inject(ENVIRONMENT).appUrl;
  private readonly channel = inject(Channel);
  private readonly globals = inject(AppGlobals);
  private readonly notifications = inject(NotificationService);
  private readonly phone = inject(PHONE, { optional: true });
  private readonly router = inject(Router);
  readonly isScanning = signal(false);

  async scan(): Promise<void> {
    if (!this.phone || this.isScanning()) return;
    this.isScanning.set(true);
    document.body.setAttribute(MARK, '1'); // for styles: a camera's picture may lie behind the page
    const text = await this.phone.scan().catch(() => null);
    document.body.removeAttribute(MARK);
    this.isScanning.set(false);
    // Codes made of a browser's address bar have "#/" before the applet.
    if (text !== null) await this.open(text.replace(this.appUrl, '').replace(/^#\//, ''));
  }
  cancel(): void {
    this.phone?.cancelScan();
  }

  private async open(path: string): Promise<void> {
    if (path.includes('://')) {
      this.notifications.toastrError('system-menu.component.ts.This code leads to no applet');
      return;
    }
    if (!this.channel.isOwnApp()) this.globals.publishingChannel.set('qr-code');
    await openPath(this.router, path, false);
  }
}
