import { computed, Directive, inject, input } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { PageFrame } from '@velko/viewer/page/page-frame';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import type { MenuEntry } from './menu-entries';

/** <a [menuEntry]="entry">: leads where the entry does. */
@Directive({
  selector: 'a[menuEntry]',
  host: {
    '[attr.href]': 'menuEntry().address',
    '[attr.target]': 'target()',
    '[attr.rel]': "target() && 'noopener'",
    '(click)': 'onClick($event)',
  },
})
export class MenuEntryDirective {
  private readonly frame = inject(PageFrame);
  private readonly globals = inject(AppGlobals);
  private readonly shell = inject(NativeShellService);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly menuEntry = input.required<MenuEntry>();
  /** A phone has one window. */
  protected readonly target = computed(() => (this.isPhone ? null : this.menuEntry().target || null));

  protected onClick(event: Event): void {
    const { address = '', anchor, leadsOutside } = this.menuEntry();
    if (this.isPhone && leadsOutside && /^https?:/i.test(address)) {
      event.preventDefault();
      this.frame.hideSideMenu();
      const { secondaryColor, secondaryTextColor } = this.globals.applet() ?? {};
      this.shell.openInAppBrowser(address, secondaryColor ?? '', secondaryTextColor ?? '');
    }
    // The address stays the same when one comes back to an anchor, so nobody else would scroll there.
    if (anchor && location.hash === address) this.frame.scrollToAnchor(anchor);
  }
}
