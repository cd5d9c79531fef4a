import { inject, Injectable } from '@angular/core';
import { type CanActivate, RedirectCommand, Router } from '@angular/router';
import { Channel } from './applet/channel';

/** On a custom domain the start page is the applet of that domain; the address bar keeps the domain's own address. */
@Injectable({ providedIn: 'root' })
export class RedirectService implements CanActivate {
  private readonly channel = inject(Channel);
  private readonly router = inject(Router);

  canActivate(): boolean | RedirectCommand {
    if (!this.channel.isCustomDomain) return true;
    return new RedirectCommand(this.router.createUrlTree([location.hostname]), { skipLocationChange: true });
  }
}
