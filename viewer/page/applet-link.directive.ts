import { computed, Directive, inject, input, output } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { AppGlobals } from '../session/app-globals';
import { StyleService } from '../styles/style.service';
import { AppletAddress } from './applet-address';
import { PageFrame } from './page-frame';

/** <a [appletLink]="applet" [objectUrl]="object.url">: leads to an applet or one of its objects, wherever that is shown. */
@Directive({
  selector: 'a[appletLink]',
  host: {
    '[href]': 'href()',
    '[attr.target]': 'target',
    '[attr.rel]': 'target && "noopener"',
    '(click)': 'onClick($event)',
  },
})
export class AppletLinkDirective {
  private readonly addresses = inject(AppletAddress);
  private readonly frame = inject(PageFrame);
  private readonly globals = inject(AppGlobals);
  private readonly styles = inject(StyleService);
  private readonly isApart = !inject(VIEWER_PROGRAM).ownsPage;

  readonly appletLink = input.required<Pick<Applet, 'url' | 'domain'>>();
  readonly objectUrl = input<string | null>();
  /** The applet shows its objects as parts of one page: the link leads to the object's place there. */
  readonly isPart = input(false);
  /** This page goes there. */
  readonly opened = output<void>();

  protected readonly target = this.isApart ? '_blank' : null;
  protected readonly href = computed(() => {
    const [applet, objectUrl] = [this.appletLink(), this.objectUrl()];
    if (this.isApart) return this.addresses.published(applet, objectUrl);
    return this.isPart() ? this.addresses.of(applet, null, objectUrl) : this.addresses.of(applet, objectUrl);
  });

  protected onClick({ ctrlKey, metaKey, shiftKey }: MouseEvent): void {
    if (this.isApart || ctrlKey || metaKey || shiftKey) return; // this page stays
    this.opened.emit();
    const part = this.isPart() && this.objectUrl();
    // Coming back to a place leaves the address as it is, so nobody else would scroll there.
    if (part && location.hash === this.href()) this.frame.scrollToAnchor(part);
    const isOpen = this.appletLink().url === this.globals.applet()?.url;
    if (!isOpen && this.href().startsWith('#')) this.styles.addAppletLoadingStyle();
  }
}
