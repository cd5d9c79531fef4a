import { createComponent, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { KitStylesComponent } from './kit-styles.component';

/**
 * Puts the styles of this folder on the page: dialogs, menus, tabs, segments, switches, facts … Ask for it where they are
 * used: `constructor() { inject(KitStyles); }`. So they are downloaded with the first screen that needs them, and the
 * app's first pages stay light.
 */
@Injectable({ providedIn: 'root' })
export class KitStyles {
  constructor() {
    createComponent(KitStylesComponent, { environmentInjector: inject(EnvironmentInjector) });
  }
}
