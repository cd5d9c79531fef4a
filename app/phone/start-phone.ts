import { Location } from '@angular/common';
import {
  ApplicationRef,
  createComponent,
  effect,
  inject,
  reflectComponentType,
  type Type,
  untracked,
} from '@angular/core';
import { Meta } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { CodeNoticeComponent } from '@velko/core/phone/code-notice.component';
import { PhoneShellService } from '@velko/core/phone/phone-shell.service';
import type { Device } from '@velko/records/device';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { APP_CONFIG } from '../app-config';
import { FailurePages } from '../shell/failure-pages.service';

/** An app keeps its size, as others on the phone do; pages in a browser can be zoomed. */
const OWN_SIZE =
  'width=device-width, height=device-height, initial-scale=1, minimum-scale=1, maximum-scale=1, user-scalable=no';

/** Shows an empty screen until the phone is registered, then the applet that it starts with. */
export function startPhone(): void {
  const shell = inject(PhoneShellService);
  const globals = inject(AppGlobals);
  const router = inject(Router);
  const { portalAppId } = inject(APP_CONFIG);

  let isStarted = false;
  const goToStartApplet = async ({ startApplet, appId }: Device): Promise<void> => {
    const route = startApplet ? ['/', startApplet.url] : appId === portalAppId ? ['/'] : undefined;
    if (route && !isStarted) {
      isStarted = true; // a push id may come late, or anew: by then the person is elsewhere
      if (!globals.applet()) await router.navigate(route, { replaceUrl: true });
    }
    shell.started.next();
  };
  effect(() => {
    const device = shell.device();
    if (!device) return;
    globals.device.set(device);
    untracked(() => void goToStartApplet(device));
  });

  const failurePages = inject(FailurePages);
  effect(() => {
    const failure = shell.startFailure();
    if (failure && !untracked(globals.applet)) untracked(() => failurePages.errorOccured(true, failure));
  });

  inject(Meta).updateTag({ name: 'viewport', content: OWN_SIZE });
  inject(Location).replaceState('/loadingnativeapp');
  addToPage(CodeNoticeComponent);
  void shell.init();
}

/** Shows a component of its own beside the app. */
export function addToPage(component: Type<unknown>): void {
  const app = inject(ApplicationRef);
  const hostElement = document.body.appendChild(document.createElement(reflectComponentType(component)!.selector));
  app.attachView(createComponent(component, { environmentInjector: app.injector, hostElement }).hostView);
}
