import { inject, Injectable } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { AppGlobals } from '../session/app-globals';
import { appletPath, objectPath } from './paths';

/** Loads applets and objects with what the current publishing channel needs of them. */
@Injectable({ providedIn: 'root' })
export class AppService {
  private readonly globals = inject(AppGlobals);
  private readonly program = inject(VIEWER_PROGRAM);
  /** Answers that were asked for before the screen that shows them was there. */
  private readonly early = new Map<string, Promise<unknown>>();

  /** An applet by its `url`, its custom domain's host name or its guid; null when there is none. */
  getApplet(appletKey: string, moreIncludes?: string): Promise<Applet | null> {
    return this.take(appletPath(appletKey, this.globals.publishingChannel(), moreIncludes));
  }

  /** An object with its widgets and layout; null when there is none. */
  getObject(appletUrl: string, objectUrl: string, appletObjectGuid = ''): Promise<AppletObject | null> {
    return this.take(objectPath(appletUrl, objectUrl, this.globals.publishingChannel(), appletObjectGuid));
  }

  /** Asks for what a screen will need as soon as it is there, so that nothing waits for anything else. */
  expect(appletKey: string, objectUrl?: string): void {
    this.early.clear(); // what nobody came for would be out of date
    // Only an applet's own address names its objects; behind a domain it is not known yet.
    const channel = this.globals.publishingChannel();
    const isAddress = channel !== 'domain';
    const paths = [
      appletPath(appletKey, channel),
      objectUrl && isAddress ? objectPath(appletKey, objectUrl, channel) : '',
    ];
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
}
