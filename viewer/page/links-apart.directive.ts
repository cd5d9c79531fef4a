import { Directive, inject } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { VIEWER_PROGRAM } from '../program/viewer-program';

/**
 * Where a program shows objects inside a page of its own, no link in their texts may lead that page away: it opens
 * beside it, at the address that the app gives it.
 */
@Directive({ host: { '(click)': 'onClick($event)' } })
export class LinksApartDirective {
  private readonly appUrl = inject(ENVIRONMENT).appUrl;
  private readonly isApart = !inject(VIEWER_PROGRAM).ownsPage;

  protected onClick(event: Event): void {
    const link = this.isApart && (event.target as Element).closest('a[href]');
    if (!link || event.defaultPrevented) return;
    const { protocol, href } = new URL(link.getAttribute('href')!, this.appUrl);
    if (!protocol.startsWith('http')) return;
    event.preventDefault();
    open(href, '_blank', 'noopener');
  }
}
