import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

let count = 0;

/** Stands on the heading that names the dialog around it. */
@Directive({ selector: '[dialogTitle]', host: { '[id]': 'id' } })
export class DialogTitleDirective {
  protected readonly id = `dialog-title-${++count}`;

  constructor() {
    const heading = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const dialog = heading.closest<HTMLElement>('[role=dialog]');
      dialog?.setAttribute('aria-labelledby', this.id);
      // The rest of the press that has opened it, a double click or a key held down, would answer unread or close it again.
      let isBegun = false;
      const onPress = (event: MouseEvent | KeyboardEvent) => {
        isBegun ||= 'key' in event ? !event.repeat : event.detail < 2;
        if (isBegun) return;
        event.preventDefault();
        event.stopImmediatePropagation();
      };
      for (const type of ['click', 'keydown'] as const) dialog?.addEventListener(type, onPress, { capture: true });
    });
  }
}
