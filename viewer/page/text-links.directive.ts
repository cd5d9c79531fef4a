import { Directive, inject } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { PageFrame } from './page-frame';

/**
 * The links in an object's texts. One to another place in the text scrolls there: the router would take it for a page.
 * Where a program shows objects inside a page of its own, no link may lead that page away: it opens beside it, at the
 * address that the app gives it.
 */
@Directive({ host: { '(click)': 'onClick($event)' } })
export class TextLinksDirective {
  private readonly appUrl = inject(ENVIRONMENT).appUrl;
  private readonly frame = inject(PageFrame);
  private readonly isApart = !inject(VIEWER_PROGRAM).ownsPage;

  protected onClick(event: Event): void {
    const address = (event.target as Element).closest('a[href]')?.getAttribute('href');
    if (address == null || event.defaultPrevented) return;
    if (address.startsWith('#') && !address.startsWith('#/')) {
      event.preventDefault();
      this.frame.scrollToAnchor(decodeURIComponent(address.slice(1)));
      return;
    }
    const { protocol, href } = new URL(address, this.appUrl);
    if (!this.isApart || !protocol.startsWith('http')) return;
    event.preventDefault();
    open(href, '_blank', 'noopener');
  }
}
