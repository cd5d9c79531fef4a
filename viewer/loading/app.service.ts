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
  private early?: { readonly path: string; readonly answer: Promise<AppletObject | null> };

  /** An applet by its `url`, its custom domain's host name or its guid; null when there is none. */
  getApplet(appletKey: string, moreIncludes?: string): Promise<Applet | null> {
    const publishingChannel = this.globals.publishingChannel() ?? '';
    const channelIncludes = publishingChannel && CHANNEL_INCLUDES[publishingChannel];
    const includes = [channelIncludes, moreIncludes].filter(Boolean).join(',');
    return this.program.get(address`api/applets/details/${appletKey}` + query({ publishingChannel, includes }));
  }

  /** An object with its widgets and layout; null when there is none. */
  getObject(appletUrl: string, objectUrl: string, appletObjectGuid = ''): Promise<AppletObject | null> {
    const path = this.objectPath(appletUrl, objectUrl, appletObjectGuid);
    const { early } = this;
    this.early = undefined;
    return early?.path === path ? early.answer : this.program.get(path);
  }

  /** Asks for an object that will be needed as soon as its applet is there, so that neither waits for the other. */
  expectObject(appletUrl: string, objectUrl: string): void {
    const path = this.objectPath(appletUrl, objectUrl, '');
    const answer = this.program.get<AppletObject | null>(path);
    answer.catch(() => undefined); // whoever asks for the object hears of it
    this.early = { path, answer };
  }

  private objectPath(appletUrl: string, objectUrl: string, appletObjectGuid: string): string {
    const publishingChannel = this.globals.publishingChannel() ?? '';
    const hasSeo = publishingChannel === 'web-portal' || publishingChannel === 'domain';
    const includes = `Widgets.Widget,LayoutTemplate${hasSeo ? ',SEO' : ''}`;
    const values = { appletUrl, appletObjectGuid, publishingChannel, includes };
    return address`api/appletobjects/details/${objectUrl}` + query(values);
  }
}
