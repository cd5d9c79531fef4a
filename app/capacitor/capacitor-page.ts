import type { InAppPage } from '@velko/core/phone/phone';
import { Subject } from 'rxjs';

interface InAppBrowserWindow {
  addEventListener(type: 'loadstart' | 'loadstop' | 'exit', run: (event: { url: string }) => void): void;
  executeScript(script: { code: string }, done: (values: unknown[]) => void): void;
  close(): void;
}
declare const cordova: {
  InAppBrowser: { open(address: string, target: '_blank' | '_system', options?: string): InAppBrowserWindow };
};

/** A window of the in-app browser. */
export class CapacitorPage implements InAppPage {
  readonly started = new Subject<string>();
  readonly loaded = new Subject<string>();
  private readonly window: InAppBrowserWindow;

  constructor(address: string, options: string) {
    this.window = cordova.InAppBrowser.open(address, '_blank', options);
    this.window.addEventListener('loadstart', ({ url }) => this.started.next(url));
    this.window.addEventListener('loadstop', ({ url }) => this.loaded.next(url));
    this.window.addEventListener('exit', () => {
      this.started.complete();
      this.loaded.complete();
    });
  }

  run(code: string): Promise<unknown> {
    return new Promise((resolve) => this.window.executeScript({ code }, ([value]) => resolve(value)));
  }
  close(): void {
    this.window.close();
  }
}

export function openOutside(address: string): void {
  cordova.InAppBrowser.open(address, '_system');
}
