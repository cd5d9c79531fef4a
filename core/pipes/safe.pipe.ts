import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeStyle } from '@angular/platform-browser';

/**
 * <div [attr.style]="style() | safe: 'style'">: a style text out of a record, as it stands; without one the attribute is
 * left out. Markup and addresses out of records go through `safeHtml` and `linkAddress`.
 */
@Pipe({ name: 'safe' })
export class SafePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(value: string | null | undefined, type: 'style'): SafeStyle | null {
    if (type !== 'style') throw new Error(`Invalid safe type specified:     ${String(type)}`);
    return value ? this.sanitizer.bypassSecurityTrustStyle(value) : null;
  }
}
