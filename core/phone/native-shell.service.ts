import { Injectable, signal, type Signal } from '@angular/core';
import type { Device } from '@velko/records/device';
import { linkAddress } from '../markup/addresses';

/** What screens ask of the phone they run on. A browser has none of it; the phone build puts its own shell in this place. */
@Injectable({ providedIn: 'root' })
export class NativeShellService {
  /** The registered phone; null in a browser. */
  readonly device: Signal<Device | null> = signal(null);

  /** Opens an address for reading without leaving the app. The colours are those of the bar above the page. */
  openInAppBrowser(address: string, _toolbarColor: string, _closeButtonColor: string): void {
    const checked = linkAddress(address);
    if (checked) open(checked, '_blank', 'noopener');
  }
  setStatusBarColor(_color: string): void {}
  hideSplashScreen(): void {}
}
