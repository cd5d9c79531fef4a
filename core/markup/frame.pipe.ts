import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { frameAddress } from './addresses';

/** <iframe [src]="link.url | frame">: a web page out of a record; any other address shows an empty frame. */
@Pipe({ name: 'frame' })
export class FramePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl {
    return this.sanitizer.bypassSecurityTrustResourceUrl(frameAddress(address) ?? 'about:blank');
  }
}
