import { Component, computed, inject } from '@angular/core';
import { AppletAddress } from '@velko/viewer/page/applet-address';
import { AppGlobals } from '@velko/viewer/session/app-globals';

/** The way home: to the applet's start, or to the start page. Stylesheets choose which of the two logos shows where. */
@Component({
  selector: 'logo-menu',
  template: `
    @let logo = logos();
    <ul class="nav metismenu" id="LogoMenu">
      <li class="nav-header">
        <div class="dropdown profile-element">
          <div class="logo-large-element">
            <a [href]="logo.address">
              @if (logo.large) {
                <img [class.applet-logo]="isApplet()" [src]="logo.large" [alt]="logo.name" />
              } @else {
                <span>{{ logo.name }}</span>
              }
            </a>
          </div>
        </div>
        <div class="logo-element">
          <a [href]="logo.address">
            @if (logo.small) {
              <img [src]="logo.small" [alt]="logo.name" />
            } @else {
              <span>{{ logo.name }}</span>
            }
          </a>
        </div>
      </li>
    </ul>
  `,
})
export class LogoMenuComponent {
  private readonly addresses = inject(AppletAddress);
  private readonly globals = inject(AppGlobals);
  /** Pictures are fetched afresh by each new menu. */
  private readonly dt = Date.now();

  protected readonly isApplet = computed(() => !!this.globals.applet());
  protected readonly logos = computed(() => {
    const applet = this.globals.applet();
    if (!applet) {
      return { name: 'Velko', address: '#/', large: 'assets/Logo_white.png', small: 'assets/Icon_white.png' };
    }
    const fresh = (address: string | null | undefined) => address && `${address}?${this.dt}`;
    const { name, logotype, icon } = applet;
    return { name, address: this.addresses.of(applet), large: fresh(logotype), small: fresh(icon) };
  });
}
