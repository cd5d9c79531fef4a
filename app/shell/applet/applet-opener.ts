import { inject, Injectable } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import type { Applet, PublishingChannel } from '@velko/records/applet';
import { AppService } from '@velko/viewer/loading/app.service';
import { PageMetadata } from '@velko/viewer/page/page-metadata';
import { ViewCounter } from '@velko/viewer/page/view-counter';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { addObjectBase, addRecordIcons } from '@velko/viewer/styles/applet-sheets';
import { StyleService } from '@velko/viewer/styles/style.service';
import { Channel } from './channel';
import { isNamed } from './expect-applet';

/** Nothing shows in another language first, but it shows. */
const LONGEST_FOR_TEXTS_MS = 1000;

/** Brings an applet onto the page: its frame, colours and language. */
@Injectable({ providedIn: 'root' })
export class AppletOpener {
  private readonly appService = inject(AppService);
  private readonly counter = inject(ViewCounter);
  private readonly globals = inject(AppGlobals);
  private readonly metadata = inject(PageMetadata);
  private readonly shell = inject(NativeShellService);
  private readonly styles = inject(StyleService);
  private readonly translation = inject(TranslationService);
  private counted?: Applet | null;

  /** The applet with this address, as the channel shows it: the one that is open, or else read; null when there is none. */
  async read(key: string, channel: PublishingChannel, moreIncludes?: string): Promise<Applet | null> {
    this.globals.publishingChannel.set(channel);
    const open = this.globals.applet();
    if (open && isNamed(open, key) && open.publishingChannel === channel) return open;
    this.styles.addAppletLoadingStyle();
    void addObjectBase();
    void addRecordIcons(); // its menus name them, too
    return this.appService.getApplet(key, moreIncludes);
  }

  /** For the applet's own screen: it counts as a view, also when a page about the applet was there before. */
  show(applet: Applet): Promise<void> {
    const dressed = this.dress(applet);
    const open = this.globals.applet();
    if (open !== this.counted) this.counter.registerAppletView(open);
    this.counted = open;
    return dressed;
  }

  async dress(applet: Applet): Promise<void> {
    if (applet === this.globals.applet()) {
      this.styles.addAppletLoadedStyle(); // a link may have thought that it leads to another applet
      return;
    }
    const publishingChannel = this.globals.publishingChannel() ?? undefined;
    const shown = { ...applet, publishingChannel };
    this.globals.object.set(null);
    this.globals.applet.set(shown);
    this.globals.mainApplet.set(mainAppletOf(shown));
    const texts = this.translation.use(applet.language);
    this.metadata.addMetaData();
    const longest = new Promise((resolve) => setTimeout(resolve, LONGEST_FOR_TEXTS_MS));
    await Promise.all([this.styles.addStyle(), addObjectBase(), Promise.race([texts, longest])]);
    this.styles.addAppletLoadedStyle();
    this.shell.hideSplashScreen();
    dispatchEvent(new Event('appletloaded', { bubbles: true, cancelable: true }));
  }
}

/** A version belongs to a main applet; both carry the same list of versions. */
function mainAppletOf(applet: Applet): Applet | null {
  const { appletId, versions = [] } = applet;
  const own = versions.find((version) => version.appletId === appletId && version.mainAppletId !== appletId);
  if (own?.mainApplet) return { ...own.mainApplet, versions };
  return versions.some((version) => version.mainAppletId === appletId) ? applet : null;
}

/**
 * For a page that tells about an applet: it stands in the applet's frame, also when it is the first to be opened. The
 * person's pages stay in that of the applet they are opened from; on its own domain there is always one.
 */
export const openApplet: CanActivateFn = async ({ params }) => {
  const [opener, channel, metadata] = [inject(AppletOpener), inject(Channel), inject(PageMetadata)];
  const open = inject(AppGlobals).applet();
  const key = (params['appletUrl'] as string | undefined) || channel.readTarget().key || open?.url;
  if (!key) return true;
  const read = opener.read(key, channel.current(), 'Subscription.Applets');
  const applet = await read.catch(() => null); // the page reads it too, and tells what fails
  if (!applet) return true;
  await opener.dress(applet);
  metadata.leaveObject();
  return true;
};
