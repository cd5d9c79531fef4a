import { effect, inject, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { PageFrame } from '@velko/viewer/page/page-frame';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { StyleService } from '@velko/viewer/styles/style.service';

/**
 * What the frame does whenever one of the app's own pages has opened. A page that waits for an applet is hidden:
 * wherever the way ended instead, it shows again. And no side menu lies over it.
 */
export function followPages(): void {
  const frame = inject(PageFrame);
  const globals = inject(AppGlobals);
  const router = inject(Router);
  const styles = inject(StyleService);

  effect(() => {
    if (router.currentNavigation() || isApplet(router)) return;
    if (untracked(globals.applet)) styles.addAppletLoadedStyle();
    else styles.removeAppletLoadingStyle();
    untracked(() => frame.hideSideMenu());
  });
}

function isApplet({ routerState }: Router): boolean {
  let route = routerState.snapshot.root;
  while (route.firstChild) route = route.firstChild;
  return route.data['isApplet'] === true;
}
