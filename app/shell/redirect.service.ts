import { inject, Injectable } from '@angular/core';
import type { CanMatch } from '@angular/router';
import { Channel } from './applet/channel';

/** On a custom domain there is no start page: the applet of that domain stands in its place. */
@Injectable({ providedIn: 'root' })
export class RedirectService implements CanMatch {
  private readonly channel = inject(Channel);

  canMatch(): boolean {
    return !this.channel.isCustomDomain;
  }
}
