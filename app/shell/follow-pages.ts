import { effect, inject, untracked } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { PageFrame } from '@velko/viewer/page/page-frame';
import { PageMetadata } from '@velko/viewer/page/page-metadata';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { StyleService } from '@velko/viewer/styles/style.service';

/**
 * What the frame does whenever a page has opened. No side menu lies over it, and whoever comes back to it finds it where
 * they left it. The app's own pages show: all is hidden at the start, and while an applet is on its way, which may have
 * ended elsewhere.
 */
export function followPages(): void {
  const frame = inject(PageFrame);
  const globals = inject(AppGlobals);
  const { opened } = inject(PageMetadata);
  const router = inject(Router);
  const shell = inject(NativeShellService);
  const styles = inject(StyleService);

  /** How far down each page was when it was left, by the navigation that had opened it. */
  const places = new Map<number, number>();
  let place: number | undefined;

  router.events.subscribe((event) => {
    if (!(event instanceof NavigationStart)) return;
    const left = router.lastSuccessfulNavigation();
    if (left) places.set(left.id, frame.place);
    frame.stopScrolling();
    frame.hideSideMenu(); // by the time the page is there it may have been opened again
    opened.set('');
    place = event.restoredState ? places.get(event.restoredState.navigationId) : undefined;
  });
  effect(() => {
    if (router.currentNavigation() || !router.lastSuccessfulNavigation()) return;
    if (place !== undefined) frame.scrollBackTo(place);
    place = undefined; // the router hears of steps back within the page, too
    if (isShownLater(router)) return;
    scrollTo(0, 0);
    if (untracked(globals.applet)) styles.addAppletLoadedStyle();
    else styles.removeAppletLoadingStyle();
    shell.hideSplashScreen();
  });
}

/** An applet is shown once it is dressed; a phone's start and the way back from a sign-in show nothing of their own. */
function isShownLater({ routerState }: Router): boolean {
  let route = routerState.snapshot.root;
  while (route.firstChild) route = route.firstChild;
  return route.data['isShownLater'] === true;
}
