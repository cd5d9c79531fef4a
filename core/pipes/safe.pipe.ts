import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeStyle } from '@angular/platform-browser';

/**
 * Lets a style text through as it stands: the framework would drop it. Records write style texts only; markup and
 * addresses out of records go through `safeHtml` and `linkAddress`.
 */
@Pipe({ name: 'safe' })
export class SafePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(value: string | null | undefined, type: 'style'): SafeStyle {
    if (type !== 'style') throw new Error(`Invalid safe type specified:     ${String(type)}`);
    return this.sanitizer.bypassSecurityTrustStyle(value ?? '');
  }
}
