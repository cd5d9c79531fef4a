import { Directive, ElementRef, inject } from '@angular/core';

/**
 * On a button that acts without a question, and whose second press would copy twice, take back what was just done, or meet the
 * next row: of a double click, and of a key that is held down, only the first press counts.
 */
@Directive({ selector: 'button[pressOnce]' })
export class PressOnceDirective {
  constructor() {
    const button = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const onClick = (event: MouseEvent) => {
      if (event.detail > 1) event.stopImmediatePropagation();
    };
    const onKey = (event: KeyboardEvent) => {
      if (event.repeat && event.key === 'Enter') event.preventDefault();
    };
    button.addEventListener('click', onClick, { capture: true });
    button.addEventListener('keydown', onKey);
  }
}
