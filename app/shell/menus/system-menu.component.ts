import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet } from '@velko/records/applet';
import { AppletAddress } from '@velko/viewer/page/applet-address';
import { Channel } from '../applet/channel';
import { QrReader } from './qr-reader';
import { SystemEntryComponent } from './system-entry.component';
import { SystemMenuService } from './system-menu.service';

/** The program's own menu beside the applet's: who is signed in, what waits for them, and what this is. */
@Component({
  selector: 'system-menu',
  imports: [SystemEntryComponent, TranslatePipe],
  templateUrl: './system-menu.component.html',
})
export class SystemMenuComponent {
  private readonly addresses = inject(AppletAddress);
  protected readonly auth = inject(AuthService);
  private readonly channel = inject(Channel);
  private readonly environment = inject(ENVIRONMENT);
  protected readonly reader = inject(QrReader);
  private readonly service = inject(SystemMenuService);
  protected readonly appUrl = this.environment.appUrl;
  protected readonly isPhone = this.environment.environment === 'phone';

  readonly applet = input<Applet | null>();
  /** Keeps the ids of two menus on a page apart. */
  readonly id = input('');

  protected readonly isOwnApp = this.channel.isOwnApp;
  protected readonly isOwnDomain = this.channel.isCustomDomain;
  protected readonly canSignIn = computed(
    () => !this.auth.isLoggedIn() && (!this.applet() || this.service.usesAuthentication()),
  );
  protected readonly invitations = computed(
    () => (!this.applet() && this.auth.user()?.numberOfUnansweredInvitations) || 0,
  );
  protected readonly aboutApplet = computed(() => {
    const applet = this.applet();
    return applet ? this.addresses.of(applet, 'about') : '';
  });

  protected readonly signIn = () => this.auth.signIn();
  protected readonly scan = () => this.reader.scan();
  protected readonly cancelScan = () => this.reader.cancel();
}
