import { computed, inject, Injectable, signal } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet, PublishingChannel } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import type { Device } from '@velko/records/device';
import {
  defaultAppletLayout,
  type LayoutTemplate,
  type LayoutTemplateSettings,
  readSettings,
} from '@velko/records/layout-template';

/** A layout template whose settings have been read. */
type AppletLayoutTemplate = LayoutTemplate & { readonly settings: LayoutTemplateSettings };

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
    if (!applet) return null;
    const template = this.templateOf(applet);
    if (!template) return { layoutTemplateId: 0, settings: defaultAppletLayout() };
    const settings = readSettings(template.settings as LayoutTemplateSettings | string | null);
    return { ...template, settings: Object.keys(settings).length ? settings : defaultAppletLayout() };
  });

  private templateOf({ portal, domain, qrCode, facebook, ios, android }: Applet): LayoutTemplate | null | undefined {
    switch (this.publishingChannel()) {
      case 'web-portal':
      case 'app-portal':
        return this.isPhone ? portal?.appLayoutTemplate : portal?.webLayoutTemplate;
      case 'domain':
        return domain?.layoutTemplate;
      case 'qr-code':
        return qrCode?.layoutTemplate;
      case 'facebook':
        return facebook?.layoutTemplate;
      case 'ios':
        return ios?.layoutTemplate;
      case 'android':
        return android?.layoutTemplate;
      default:
        return null;
    }
  }
}
