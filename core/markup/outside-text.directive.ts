import { computed, Directive, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { strangersHtml } from './safe-html';

/**
 * <div [outsideText]="item.description">: HTML of a stranger. Its own styles could lay it over the page, as a false
 * sign-in, say: it stays inside its box.
 */
@Directive({
  selector: '[outsideText]',
  host: { '[innerHTML]': 'html()', '[style.contain]': '"layout paint"' },
})
export class OutsideTextDirective {
  private readonly sanitizer = inject(DomSanitizer);
  readonly outsideText = input.required<string | null | undefined>();
  protected readonly html = computed(() => this.sanitizer.bypassSecurityTrustHtml(strangersHtml(this.outsideText())));
}
