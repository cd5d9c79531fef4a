import { computed, Directive, inject, input } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import { ENVIRONMENT } from '../environment/environment';
import { frameAddress, linkAddress } from '../markup/addresses';
import { NativeShellService } from './native-shell.service';

export type BarColors = Pick<Applet, 'secondaryColor' | 'secondaryTextColor'>;

/**
 * <a [outsideLink]="item.link" [colorsOf]="applet">: opens a page out of a record beside the program: in a new window,
 * and on a phone inside the app, under a bar in the applet's colours.
 */
@Directive({
  selector: 'a[outsideLink]',
  host: { '[attr.href]': 'address()', target: '_blank', rel: 'noopener', '(click)': 'onClick($event)' },
})
export class OutsideLinkDirective {
  private readonly shell = inject(NativeShellService);

  readonly outsideLink = input.required<string | null | undefined>();
  readonly colorsOf = input<BarColors | null>();
  /** The phone's own browser shows it instead. */
  readonly leavesApp = input(false);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';
  protected readonly address = computed(() => linkAddress(this.outsideLink()));

  protected onClick(event: Event): void {
    const address = frameAddress(this.address());
    // The phone itself knows what to do with an e-mail address or a number.
    if (!address || !this.isPhone || this.leavesApp()) return;
    event.preventDefault();
    const { secondaryColor, secondaryTextColor } = this.colorsOf() ?? {};
    this.shell.openInAppBrowser(address, secondaryColor ?? '', secondaryTextColor ?? '');
  }
}
