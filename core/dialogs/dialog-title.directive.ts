import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

let count = 0;

/** Stands on the heading that names the dialog around it. */
@Directive({ selector: '[dialogTitle]', host: { '[id]': 'id' } })
export class DialogTitleDirective {
  protected readonly id = `dialog-title-${++count}`;

  constructor() {
    const heading = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => heading.closest('[role=dialog]')?.setAttribute('aria-labelledby', this.id));
  }
}
