import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { FlagComponent } from '@velko/core/translation/flag.component';
import type { Applet } from '@velko/records/applet';
import { AppletLinkDirective } from '@velko/viewer/page/applet-link.directive';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { DeviceService } from './device.service';
import { leaveApplet } from './leave-applet';

/** The front page: all published applets, and a search among them. */
@Component({
  selector: 'start',
  imports: [AppletLinkDirective, FlagComponent, LoadingStateComponent, TranslatePipe],
  templateUrl: './start.component.html',
})
export class StartComponent {
  private readonly api = inject(ApiService);
  private readonly device = inject(DeviceService);
  private readonly globals = inject(AppGlobals);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  /** Covers are fetched afresh by each visit. */
  protected readonly dt = Date.now();
  /** A new one for each search; the first has no term. */
  private readonly search = signal<{ readonly term?: string }>({});
  protected readonly applets = loaded(this.search, ({ term }) => this.searchApplets(term), [], {
    keepsLast: () => true,
  });

  constructor() {
    leaveApplet();
    this.globals.publishingChannel.set(this.isPhone ? 'app-portal' : 'web-portal');
  }

  protected onSearch(event: Event, term?: string): void {
    event.preventDefault();
    this.search.set({ term });
  }

  protected onOpened(applet: Applet): void {
    if (this.isPhone) this.device.setStartApplet(applet);
  }

  private searchApplets(term?: string): Promise<Applet[]> {
    const path = term === undefined ? 'api/applets' : address`api/applets/${term}`;
    const publishingChannel = this.isPhone ? 'app-portal' : 'web-portal';
    return this.api.get(path + query({ includes: 'Domain', publishingChannel }));
  }
}
