import { inject } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import { PageMetadata } from '@velko/viewer/page/page-metadata';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { StyleService } from '@velko/viewer/styles/style.service';

/** For pages that belong to no applet: they have the product's own look and speak the person's language. */
export function leaveApplet(): void {
  const styles = inject(StyleService);
  inject(AppGlobals).applet.set(null);
  styles.removeStyle();
  styles.removeAppletLoadedStyle();
  inject(NativeShellService).setStatusBarColor(getComputedStyle(document.body).getPropertyValue('--v-ink'));
  inject(PageMetadata).clearMetaData();
  inject(Title).setTitle('Velko');
  void inject(TranslationService).use();
}
