import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { frameAddress } from './addresses';
import { confineFrame } from './confine-frame';

/** <iframe [framedPage]="link.url">: a web page out of a record; any other address shows an empty frame. */
@Directive({ selector: 'iframe[framedPage]' })
export class FramedPageDirective {
  readonly framedPage = input.required<string | null | undefined>();

  constructor() {
    const frame: HTMLIFrameElement = inject(ElementRef).nativeElement;
    effect(() => {
      const address = frameAddress(this.framedPage()) ?? 'about:blank';
      frame.removeAttribute('sandbox'); // it was that of the page before
      frame.removeAttribute('srcdoc');
      confineFrame(frame, address);
      frame.src = address;
    });
  }
}
