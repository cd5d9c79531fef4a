import { inject, Injectable, InjectionToken, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Device } from '@velko/records/device';
import { firstValueFrom, ReplaySubject } from 'rxjs';
import { ApiFailure } from '../api/api-failure';
import { ApiService } from '../api/api.service';
import { openPath } from '../auth/return-path';
import { linkAddress } from '../markup/addresses';
import { Leaving } from '../routing/leaving';
import { TranslationService } from '../translation/translation.service';
import { type CodeStatus, CodeUpdates } from './code-updates';
import { NativeShellService } from './native-shell.service';
import { PHONE } from './phone';
import { type PushPayload, readPushMessage } from './push-message';

interface VersionAnswer {
  appRequiresUpdate: boolean;
  appDownloadUrl?: string;
  appDownloadText?: string;
}

/** The outside viewer for documents that Android shows no page of. Its address ends without "/". */
export const DOCUMENT_VIEWER = new InjectionToken<string>('document viewer');
const DOCUMENT = /\.(pdf|xlsx|docx|pptx)/i;

/** The phone build's shell: keeps the app up to date, registers the phone and shows its push messages. */
@Injectable({ providedIn: 'root' })
export class PhoneShellService extends NativeShellService {
  private readonly api = inject(ApiService);
  private readonly codeUpdates = inject(CodeUpdates);
  private readonly documentViewer = inject(DOCUMENT_VIEWER);
  private readonly leaving = inject(Leaving);
  private readonly phone = inject(PHONE);
  private readonly router = inject(Router);
  private readonly translation = inject(TranslationService);

  /** Set anew by each registration. */
  override readonly device = signal<Device | null>(null);
  /** Why the phone could not be registered: until it is, there is nothing to show. */
  readonly startFailure = signal<Error | undefined>(undefined);
  /** How far a code update has come, and where on the screen that is told. */
  readonly codeStatus = signal<CodeStatus | null>(null);
  readonly noticePlace = signal<'bottom' | 'center'>('bottom');
  /** The app is where it starts: whoever opened it by a message goes on from there, and not back to it. */
  readonly started = new ReplaySubject<void>(1);
  /** The registration has begun: it does so once. */
  private isRunning = false;
  private isInUpdateMode = false;
  private isSyncing = false;

  async init(): Promise<void> {
    await this.phone.ready();
    void this.phone.code.confirmStart();
    this.phone.pushMessages.subscribe((payload) => void this.showPushNotification(payload));
    this.phone.resumed.subscribe(() => void this.checkForUpdate());
    await this.checkForUpdate();
  }

  /** Asks at the start and whenever the app comes back, until an update from the store is required. */
  async checkForUpdate(): Promise<void> {
    if (this.isInUpdateMode) return;
    try {
      const device = { ...(await this.getDevice()), installationId: 'unknown' };
      const answer = await this.api.post<VersionAnswer>('api/devices/validateappversion', device);
      if (answer.appRequiresUpdate) await this.alertUpdate(answer);
      else await this.syncCode();
    } catch (failure) {
      await this.alert('An error occured when validating app version: ', failure);
    }
  }

  /** Opens what a message leads to, once the person agrees. */
  async showPushNotification(payload: PushPayload): Promise<void> {
    const { message, title, address } = readPushMessage(payload);
    const isRead = !message && !title; // Android hands over without its text what was pressed in its own list
    if (!address) {
      const answers = [await this.translation.get('confirm-dialog.component.html.OK')];
      if (!isRead) await this.phone.ask(message, title, answers);
      return;
    }
    const answers = await Promise.all([
      this.translation.get('native-shell.service.ts.Continue'),
      this.translation.get('native-shell.service.ts.Cancel'),
    ]);
    if (!isRead && (await this.phone.ask(message, title, answers)) !== 0) return;
    if (/^https?:\/\//i.test(address)) location.assign(address);
    else {
      await firstValueFrom(this.started);
      await openPath(this.router, address, false);
    }
  }

  override openInAppBrowser(address: string, toolbarColor: string, closeButtonColor: string): void {
    const checked = linkAddress(address);
    if (checked) void this.openPage(checked, toolbarColor, closeButtonColor);
  }
  override setStatusBarColor(color: string): void {
    this.phone.setStatusBarColor(color);
  }
  override hideSplashScreen(): void {
    this.phone.hideSplashScreen();
  }

  private async openPage(address: string, toolbarColor: string, closeButtonColor: string): Promise<void> {
    const { platform } = await this.phone.describe();
    const isDocument = platform === 'Android' && DOCUMENT.test(address);
    if (platform === 'Android' && !isDocument) {
      this.phone.openOutside(address);
      return;
    }
    const viewer = `${this.documentViewer}/gview?embedded=true&url=${encodeURIComponent(address)}`;
    const caption = await this.translation.get('native-shell.service.ts.Close');
    const options = {
      location: 'no',
      closebuttoncaption: caption,
      toolbarcolor: toolbarColor,
      closebuttoncolor: closeButtonColor,
    };
    // At one without a value an iPhone ends the app, and Android opens nothing.
    const given = Object.entries(options).filter(([, value]) => value);
    this.phone.openInApp(isDocument ? viewer : address, given.map((option) => option.join('=')).join());
  }

  private async getDevice() {
    return { ...(await this.phone.describe()), isPushNotificationActive: true };
  }

  /** The dialog can't be left: pressing its button opens the store, and the same dialog is back. */
  private async alertUpdate({ appDownloadUrl, appDownloadText }: VersionAnswer): Promise<void> {
    if (this.isInUpdateMode) return; // two checks may have been under way
    this.isInUpdateMode = true;
    this.phone.hideSplashScreen();
    this.codeStatus.set(null);
    const [title, text, button] = await Promise.all([
      this.translation.get('native-shell.service.ts.New version available'),
      this.translation.get(
        'native-shell.service.ts.There is a new version of this app available. Updating to the new version is required.',
      ),
      this.translation.get('native-shell.service.ts.Update now'),
    ]);
    const message = appDownloadText || text;
    if (!appDownloadUrl) void this.phone.ask(message, title, []);
    else
      for (;;) {
        await this.phone.ask(message, title, [button]);
        this.phone.openOutside(appDownloadUrl);
      }
  }

  private async syncCode(): Promise<void> {
    if (this.isSyncing || this.leaving.losesWork()) return; // new code starts the app anew: that waits for the next time
    this.isSyncing = true;
    this.noticePlace.set(this.isRunning ? 'center' : 'bottom');
    await this.codeUpdates.sync((status) => {
      this.codeStatus.set(status);
      if (status === 'downloading') this.phone.hideSplashScreen(); // it would cover the notice
      if (!this.isRunning) this.run();
    });
    this.isSyncing = false;
  }

  private run(): void {
    this.isRunning = true;
    this.phone.installationIds.subscribe((installationId) => void this.registerDevice(installationId));
  }

  private async registerDevice(installationId: string): Promise<void> {
    try {
      const device = { ...(await this.getDevice()), installationId };
      this.device.set(await this.api.post<Device>('api/devices', device));
    } catch (failure) {
      const isAnswered = failure instanceof ApiFailure && failure.status > 0;
      const message = isAnswered
        ? 'An error occured when adding device: '
        : 'Error connecting to backend (add device): ';
      await this.alert(message, failure);
    }
  }

  private async alert(message: string, reason: unknown): Promise<void> {
    this.phone.hideSplashScreen();
    const failure = reason instanceof Error ? reason : new Error(String(reason));
    alert(message + (await this.translation.get(failure.message)));
    if (!this.device()) this.startFailure.set(failure);
  }
}
