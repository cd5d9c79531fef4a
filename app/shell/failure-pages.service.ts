import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { ApiFailure } from '@velko/core/api/api-failure';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { StyleService } from '@velko/viewer/styles/style.service';

/** Opens the pages that tell why there is nothing to see. The address bar keeps the address that failed. */
@Injectable({ providedIn: 'root' })
export class FailurePages {
  private readonly globals = inject(AppGlobals);
  private readonly router = inject(Router);
  private readonly styles = inject(StyleService);

  /** The page that fits a failure; without one, what was asked for isn't there. */
  open(failure: ApiFailure | undefined, root: boolean): void {
    const status = failure ? failure.status : 404;
    if (status === 401) this.unAuthorized(root);
    else if (status === 403) this.forbidden(root);
    else if (status === 404) this.notFound(root);
    else this.errorOccured(root, failure);
  }

  errorOccured(root: boolean, failure?: ApiFailure): void {
    if (failure) sessionStorage.setItem('error', failure.message);
    this.show('error', root);
  }
  notFound(root: boolean): void {
    this.show('notfound', root);
  }
  forbidden(root: boolean): void {
    this.show('forbidden', root);
  }
  unAuthorized(root: boolean): void {
    this.show('unauthorized', root);
  }

  /** At the root, or under the open applet's address, so that it keeps the applet's frame. */
  private show(page: string, root: boolean): void {
    const applet = this.globals.applet();
    if (applet) this.styles.addAppletLoadedStyle();
    else this.styles.removeAppletLoadingStyle();
    const path = applet && !root ? [applet.url, page] : [page];
    void this.router.navigate(path, { skipLocationChange: true });
  }
}
