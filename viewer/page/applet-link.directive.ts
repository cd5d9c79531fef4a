import { computed, Directive, inject, input } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { AppletAddress } from './applet-address';

/** <a [appletLink]="applet" [objectUrl]="object.url">: leads to an applet or one of its objects, wherever that is shown. */
@Directive({
  selector: 'a[appletLink]',
  host: { '[href]': 'href()', '[attr.target]': 'target', '[attr.rel]': 'target && "noopener"' },
})
export class AppletLinkDirective {
  private readonly addresses = inject(AppletAddress);
  private readonly isApart = !!inject(VIEWER_PROGRAM).opensPagesApart;

  readonly appletLink = input.required<Pick<Applet, 'url' | 'domain'>>();
  readonly objectUrl = input<string | null>();

  protected readonly target = this.isApart ? '_blank' : null;
  protected readonly href = computed(() =>
    this.isApart
      ? this.addresses.published(this.appletLink(), this.objectUrl())
      : this.addresses.of(this.appletLink(), this.objectUrl()),
  );
}
