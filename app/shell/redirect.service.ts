import { inject, Injectable } from '@angular/core';
import { type CanActivate, RedirectCommand, Router } from '@angular/router';
import { ENVIRONMENT } from '@velko/core/environment/environment';

/** On a custom domain the start page is the applet of that domain; the address bar keeps the domain's own address. */
@Injectable({ providedIn: 'root' })
export class RedirectService implements CanActivate {
  private readonly router = inject(Router);
  private readonly environment = inject(ENVIRONMENT);

  canActivate(): boolean | RedirectCommand {
    const { hostname } = location;
    // A phone's pages come from the phone itself, which has a host name of its own.
    if (this.environment.environment === 'phone' || this.environment.appUrl.includes(hostname)) return true;
    return new RedirectCommand(this.router.createUrlTree([hostname]), { skipLocationChange: true });
  }
}
