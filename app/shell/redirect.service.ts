import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, RedirectCommand, Router } from '@angular/router';
import { Channel } from './applet/channel';

/** On a custom domain the start page is the applet of that domain; the address bar keeps the domain's own address. */
@Injectable({ providedIn: 'root' })
export class RedirectService implements CanActivate {
  private readonly channel = inject(Channel);
  private readonly router = inject(Router);

  canActivate({ fragment }: ActivatedRouteSnapshot): boolean | RedirectCommand {
    if (!this.channel.isCustomDomain) return true;
    // The fragment names a part of a single page.
    const applet = this.router.createUrlTree([location.hostname], { fragment: fragment ?? undefined });
    return new RedirectCommand(applet, { skipLocationChange: true });
  }
}
