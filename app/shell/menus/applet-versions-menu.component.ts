import { Component, computed, inject } from '@angular/core';
import { FlagComponent } from '@velko/core/translation/flag.component';
import { AppletLinkDirective } from '@velko/viewer/page/applet-link.directive';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { currentAddress } from './current-address';

/** The versions of an applet, one for each language, say: the main applet first. */
@Component({
  selector: 'applet-versions-menu',
  imports: [AppletLinkDirective, FlagComponent],
  template: `
    <ul class="nav metismenu" id="AppletVersionsMenu">
      @for (version of versions(); track version.appletId) {
        <li [class.active]="version.appletId === shownId()">
          <a [appletLink]="version">
            @if (version.icon) {
              <img class="applet-icon" [src]="version.icon" alt="" />
            }
            <flag [language]="version.language" />
            <span class="nav-label">{{ version.name }}</span>
          </a>
        </li>
      }
    </ul>
  `,
})
export class AppletVersionsMenuComponent {
  private readonly globals = inject(AppGlobals);
  private readonly current = currentAddress();

  protected readonly versions = computed(() => {
    const main = this.globals.mainApplet();
    return main ? [main, ...(main.versions ?? []).flatMap(({ applet }) => applet ?? [])] : [];
  });
  /** None while the page tells about the applet. */
  protected readonly shownId = computed(() =>
    this.current().endsWith('/about') ? undefined : this.globals.applet()?.appletId,
  );
}
