import { computed, inject, Injectable, signal } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet, PublishingChannel } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import type { Device } from '@velko/records/device';
import { type AppletLayoutTemplate, appletLayout } from './applet-layout';

/** What is being shown, until the page is left: the state that the viewer and the screens around it share. */
@Injectable({ providedIn: 'root' })
export class AppGlobals {
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly applet = signal<Applet | null>(null);
  /** The one that the shown applet is a version of, or that applet itself. */
  readonly mainApplet = signal<Applet | null>(null);
  readonly object = signal<AppletObject | null>(null);
  readonly publishingChannel = signal<PublishingChannel | null>(null);
  /** The registered phone, and the app that runs on it; null in a browser. */
  readonly device = signal<Device | null>(null);
  readonly nativeAppId = computed(() => this.device()?.appId ?? null);
  readonly nativeAppVersion = computed(() => this.device()?.appVersion ?? null);
  /** The page is scrolled more than a little; the anchor now in view, on applets of a single page. */
  readonly isScrolled = signal(false);
  readonly objectInView = signal<string | null>(null);

  /** The shown applet's layout template on the current channel; null without an applet. */
  readonly getAppletLayoutTemplate = computed<AppletLayoutTemplate | null>(() => {
    const applet = this.applet();
    return applet && appletLayout(applet, this.publishingChannel(), this.isPhone);
  });
}
