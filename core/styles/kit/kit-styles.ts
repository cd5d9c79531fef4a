import { createComponent, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { KitStylesComponent } from './kit-styles.component';

const sheets = () => [...document.head.querySelectorAll('style')];

/**
 * Puts the styles of this folder on the page: dialogs, menus, tabs, segments, switches, facts … Ask for it where they are
 * used: `constructor() { inject(KitStyles); }`. So they are downloaded with the first screen that needs them, and the
 * app's first pages stay light.
 */
@Injectable({ providedIn: 'root' })
export class KitStyles {
  constructor() {
    const before = sheets();
    createComponent(KitStylesComponent, { environmentInjector: inject(EnvironmentInjector) });
    // To the top: whenever they come, what a program or an applet says for itself goes over them.
    document.head.prepend(...sheets().filter((sheet) => !before.includes(sheet)));
  }
}
