import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint } from '@capacitor/barcode-scanner';
import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { Dialog } from '@capacitor/dialog';
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications';
import { SplashScreen } from '@capacitor/splash-screen';
import { StatusBar, Style } from '@capacitor/status-bar';
import { Badge } from '@capawesome/capacitor-badge';
import { LiveUpdate } from '@capawesome/capacitor-live-update';
import { AccessControl, NativeBiometric } from '@capgo/capacitor-native-biometric';
import type { CodeStore, Keychain, Phone, PhoneDescription } from '@velko/core/phone/phone';
import type { PushPayload } from '@velko/core/phone/push-message';
import { Observable } from 'rxjs';
import { CapacitorPage, openOutside } from './capacitor-page';
import { codeUpdatesUrl } from './settings';

const LONGEST_FOR_ID_MS = 5000;
const ignore = () => undefined;
/** A check sum as the phone compares it; packages bring theirs in base64. */
const toHex = (base64: string) =>
  Array.from(atob(base64), (byte) => byte.charCodeAt(0).toString(16).padStart(2, '0')).join('');
/** Whether a colour such as "#10272f" needs light text. */
const isDark = (color: string) => {
  const [red = 255, green = 255, blue = 255] = color.match(/[\da-f]{2}/gi)?.map((part) => parseInt(part, 16)) ?? [];
  return 0.3 * red + 0.6 * green + 0.1 * blue < 128;
};

/** The real phone. */
@Injectable({ providedIn: 'root' })
export class CapacitorPhone implements Phone {
  readonly resumed = new Observable<void>((phone) => {
    void App.addListener('resume', () => phone.next());
  });
  readonly pushMessages = new Observable<PushPayload>((phone) => {
    const pass = ({ body: message, title, data }: PushNotificationSchema) => {
      phone.next({ message, title, customProperties: data, ...data });
      void Badge.decrease().catch(ignore);
    };
    void PushNotifications.addListener('pushNotificationReceived', pass);
    void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) => pass(notification));
  });
  readonly installationIds = new Observable<string>((phone) => {
    let isAnswered = false;
    const pass = (id: string) => {
      isAnswered = true;
      phone.next(id);
    };
    void PushNotifications.addListener('registration', ({ value }) => pass(value));
    void PushNotifications.addListener('registrationError', () => pass('unknown'));
    // Without the permission there is an id all the same.
    const asked = PushNotifications.requestPermissions().catch(ignore);
    void asked.then(() => {
      void PushNotifications.register();
      // An iPhone that doesn't reach its push service says nothing, and the app can't start before.
      setTimeout(() => isAnswered || pass('unknown'), LONGEST_FOR_ID_MS);
    });
  });

  constructor() {
    // Android's Back key: without this nothing happens where no page lies before.
    void App.addListener('backButton', ({ canGoBack }) => (canGoBack ? history.back() : void App.minimizeApp()));
  }

  ready(): Promise<void> {
    return new Promise((resolve) => document.addEventListener('deviceready', () => resolve()));
  }
  async describe(): Promise<PhoneDescription> {
    const [device, { identifier }, app] = await Promise.all([Device.getInfo(), Device.getId(), App.getInfo()]);
    return {
      platform: device.platform === 'android' ? 'Android' : 'iOS',
      model: device.model,
      version: device.osVersion,
      uuid: identifier,
      serial: 'unknown', // phones keep it from apps
      appId: app.id,
      appVersion: app.version,
    };
  }

  async ask(message: string, title: string, buttons: readonly string[]): Promise<number> {
    const [okButtonTitle, cancelButtonTitle] = buttons;
    if (cancelButtonTitle) {
      const { value } = await Dialog.confirm({ message, title, okButtonTitle, cancelButtonTitle });
      return value ? 0 : 1;
    }
    // Every dialog of the phone has a button: one that must stay comes again.
    do await Dialog.alert({ message, title, buttonTitle: okButtonTitle });
    while (!buttons.length);
    return 0;
  }
  openInApp(address: string, options: string): CapacitorPage {
    return new CapacitorPage(address, options);
  }
  openOutside(address: string): void {
    openOutside(address);
  }

  async scan(): Promise<string | null> {
    try {
      const { ScanResult } = await CapacitorBarcodeScanner.scanBarcode({
        hint: CapacitorBarcodeScannerTypeHint.QR_CODE,
      });
      return ScanResult;
    } catch {
      return null;
    }
  }
  cancelScan(): void {} // the scanner covers the app, and has a button for that itself

  setStatusBarColor(color: string): void {
    void StatusBar.setBackgroundColor({ color }).catch(ignore);
    // Android chooses by itself, and from 15 on the bar's colour too.
    if (Capacitor.getPlatform() === 'ios') void StatusBar.setStyle({ style: isDark(color) ? Style.Dark : Style.Light });
  }
  hideSplashScreen(): void {
    void SplashScreen.hide();
  }

  readonly keychain: Keychain = {
    async canVerify() {
      const { isAvailable } = await NativeBiometric.isAvailable();
      return isAvailable;
    },
    async read(server, prompt) {
      try {
        const { isSaved } = await NativeBiometric.isCredentialsSaved({ server });
        if (!isSaved) return null;
        const { password } = await NativeBiometric.getSecureCredentials({ server, reason: prompt, title: prompt });
        return password;
      } catch {
        return null; // the person could not be verified, or did not want to
      }
    },
    write: (server, password) =>
      NativeBiometric.setCredentials({ server, username: server, password, accessControl: AccessControl.BIOMETRY_ANY }),
  };

  readonly code: CodeStore = {
    async confirmStart() {
      await LiveUpdate.ready();
    },
    async current() {
      const { bundleId } = await LiveUpdate.getCurrentBundle();
      return bundleId;
    },
    async newest() {
      if (!codeUpdatesUrl) return null;
      const response = await fetch(codeUpdatesUrl, { cache: 'no-store' });
      if (!response.ok) throw new Error(`Newest code: ${response.status}`);
      return response.json();
    },
    download: ({ bundleId, url, checksum }) => LiveUpdate.downloadBundle({ bundleId, url, checksum: toHex(checksum) }),
    use: (bundleId) => LiveUpdate.setNextBundle({ bundleId }),
    restart: () => void LiveUpdate.reload(),
  };
}
