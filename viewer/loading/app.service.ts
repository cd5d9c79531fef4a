import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import type { Applet, PublishingChannel } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { AppGlobals } from '../session/app-globals';

/** What an applet is loaded with on each channel: the layout template that holds there. */
const CHANNEL_INCLUDES: Partial<Record<PublishingChannel, string>> = {
  'web-portal': 'Portal.WebLayoutTemplate,SEO',
  'app-portal': 'Portal.AppLayoutTemplate',
  domain: 'Domain.LayoutTemplate,SEO',
  'qr-code': 'QRCode.LayoutTemplate',
  ios: 'IOS.LayoutTemplate',
  android: 'Android.LayoutTemplate',
};

/** Loads applets and objects with what the current publishing channel needs of them. */
@Injectable({ providedIn: 'root' })
export class AppService {
  private readonly globals = inject(AppGlobals);
  private readonly program = inject(VIEWER_PROGRAM);
  /** Answers that were asked for before the screen that shows them was there. */
  private readonly early = new Map<string, Promise<unknown>>();

  /** An applet by its `url`, its custom domain's host name or its guid; null when there is none. */
  getApplet(appletKey: string, moreIncludes?: string): Promise<Applet | null> {
    return this.take(this.appletPath(appletKey, moreIncludes));
  }

  /** An object with its widgets and layout; null when there is none. */
  getObject(appletUrl: string, objectUrl: string, appletObjectGuid = ''): Promise<AppletObject | null> {
    return this.take(this.objectPath(appletUrl, objectUrl, appletObjectGuid));
  }

  /** Asks for what a screen will need as soon as it is there, so that nothing waits for anything else. */
  expect(appletKey: string, objectUrl?: string): void {
    this.early.clear(); // what nobody came for would be out of date
    // Only an applet's own address names its objects; behind a domain it is not known yet.
    const isAddress = this.globals.publishingChannel() !== 'domain';
    const paths = [this.appletPath(appletKey), objectUrl && isAddress ? this.objectPath(appletKey, objectUrl, '') : ''];
    for (const path of paths.filter(Boolean)) {
      const answer = this.program.get(path);
      answer.catch(() => undefined); // whoever asks for it hears of it
      this.early.set(path, answer);
    }
  }

  private take<T>(path: string): Promise<T> {
    const answer = this.early.get(path);
    this.early.delete(path);
    return (answer as Promise<T> | undefined) ?? this.program.get(path);
  }
  private appletPath(appletKey: string, moreIncludes?: string): string {
    const publishingChannel = this.globals.publishingChannel() ?? '';
    const channelIncludes = publishingChannel && CHANNEL_INCLUDES[publishingChannel];
    const includes = [channelIncludes, moreIncludes].filter(Boolean).join(',');
    return address`api/applets/details/${appletKey}` + query({ publishingChannel, includes });
  }
  private objectPath(appletUrl: string, objectUrl: string, appletObjectGuid: string): string {
    const publishingChannel = this.globals.publishingChannel() ?? '';
    const hasSeo = publishingChannel === 'web-portal' || publishingChannel === 'domain';
    const includes = `Widgets.Widget,LayoutTemplate${hasSeo ? ',SEO' : ''}`;
    const values = { appletUrl, appletObjectGuid, publishingChannel, includes };
    return address`api/appletobjects/details/${objectUrl}` + query(values);
  }
}
