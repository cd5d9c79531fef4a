import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiService } from '@velko/core/api/api.service';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { FlagComponent } from '@velko/core/translation/flag.component';
import type { Applet } from '@velko/records/applet';
import { portalPath } from '@velko/viewer/loading/paths';
import { AppletLinkDirective } from '@velko/viewer/page/applet-link.directive';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { takeAnswer } from '../../first-page/answers';
import { DeviceService } from './device.service';
import { freshCover } from './fresh-cover';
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

  protected readonly freshCover = freshCover;
  /** A new one for each search; the first has no term. */
  private readonly search = signal<{ readonly term?: string }>({});
  protected readonly applets = loaded(this.search, ({ term }) => this.searchApplets(term), [], {
    keepsLast: () => true,
  });

  constructor() {
    leaveApplet();
    this.globals.publishingChannel.set(this.isPhone ? 'app-portal' : 'web-portal');
  }

  protected onSearch(event: Event, term: string): void {
    event.preventDefault();
    this.search.set({ term: term.trim() }); // phones end a word with a blank
  }

  protected onOpened(applet: Applet): void {
    if (this.isPhone) this.device.setStartApplet(applet);
  }

  private searchApplets(term?: string): Promise<Applet[]> {
    const path = portalPath(this.isPhone ? 'app-portal' : 'web-portal', term);
    return takeAnswer(path, () => this.api.get(path));
  }
}
