import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { HtmlPipe } from '@velko/core/markup/html.pipe';
import type { Applet } from '@velko/records/applet';
import { AppService } from '@velko/viewer/loading/app.service';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { Channel } from '../applet/channel';
import { isNamed } from '../applet/expect-applet';
import { FailurePages } from '../failure-pages.service';
import { AppImprintComponent } from './app-imprint.component';

/** Who publishes an applet. In a phone app that shows one applet only, the page tells of that app instead. */
@Component({
  selector: 'applet-about',
  imports: [AppImprintComponent, DatePipe, HtmlPipe, LoaderComponent, TranslatePipe],
  templateUrl: './applet-about.component.html',
  styles: `
    .icon {
      display: block;
      width: 8rem;
      border-radius: 22%;
      margin-inline: auto;
    }
  `,
})
export class AppletAboutComponent {
  private readonly appService = inject(AppService);
  private readonly failurePages = inject(FailurePages);
  private readonly globals = inject(AppGlobals);

  readonly appletUrl = input.required<string>(); // from the address
  protected readonly applet = loaded(this.appletUrl, (url) => this.getApplet(url));
  protected readonly isOwnApp = inject(Channel).isOwnApp;

  private async getApplet(url: string): Promise<Applet | null> {
    const open = this.globals.applet();
    if (open?.subscription && isNamed(open, url)) return open; // read for this page, which was the first
    try {
      const applet = await this.appService.getApplet(url, 'Subscription.Applets');
      if (!applet) this.failurePages.notFound(false);
      return applet;
    } catch (failure) {
      this.failurePages.open(failure as Error, false);
      return null;
    }
  }
}
