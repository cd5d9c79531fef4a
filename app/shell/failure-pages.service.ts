import { inject, Injectable } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { ApiFailure } from '@velko/core/api/api-failure';
import { sessionStore } from '@velko/core/storage/browser-store';
import { PageMetadata } from '@velko/viewer/page/page-metadata';
import { AppGlobals } from '@velko/viewer/session/app-globals';

/** Opens the pages that tell why there is nothing to see. The address bar keeps the address that failed. */
@Injectable({ providedIn: 'root' })
export class FailurePages {
  private readonly globals = inject(AppGlobals);
  private readonly metadata = inject(PageMetadata);
  private readonly router = inject(Router);

  /** The page that fits a failure; without one, what was asked for isn't there. */
  open(failure: Error | undefined, root: boolean): void {
    const status = failure instanceof ApiFailure ? failure.status : failure ? undefined : 404;
    if (status === 401) this.unAuthorized(root);
    else if (status === 403) this.forbidden(root);
    else if (status === 404) this.notFound(root);
    else this.errorOccured(root, failure);
  }

  errorOccured(root: boolean, failure?: Error): void {
    if (failure) sessionStore.setItem('error', failure.message);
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
    const path = applet && !root ? [applet.url, page] : [page];
    if (applet) this.metadata.leaveObject();
    void this.router.navigate(path, { skipLocationChange: true });
  }
}

/** A page's own code could not be downloaded: there is no network, or a newer version has taken its place. */
export function onNavigationError({ error }: NavigationError): RedirectCommand {
  sessionStore.setItem('error', String(error));
  return new RedirectCommand(inject(Router).createUrlTree(['error']), { skipLocationChange: true });
}
