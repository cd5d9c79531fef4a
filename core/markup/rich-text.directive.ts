import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { shownHtml } from './safe-html';

/** <section [richText]="text.content">: stored HTML that may change while it is shown. What stays is not made anew. */
@Directive({ selector: '[richText]' })
export class RichTextDirective {
  readonly richText = input.required<string | null | undefined>();

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    effect(() => {
      const template = document.createElement('template');
      template.innerHTML = shownHtml(this.richText());
      updateContent(element, template.content);
    });
  }
}

/** Touches only the nodes that differ: a frame would load its page again, and a film begin at its start. */
function updateContent(shown: Element, wanted: Node): void {
  const old = [...shown.childNodes];
  const next = [...wanted.childNodes];
  while (old.length && next[0]?.isEqualNode(old[0]!)) {
    old.shift();
    next.shift();
  }
  let end: ChildNode | null = null;
  while (old.length && next.at(-1)?.isEqualNode(old.at(-1)!)) {
    end = old.pop()!;
    next.pop();
  }
  const [first] = old;
  const isSameElement = first instanceof Element && next[0]?.cloneNode().isEqualNode(first.cloneNode());
  if (isSameElement && old.length === 1 && next.length === 1) {
    updateContent(first, next[0]!);
    return;
  }
  for (const node of old) node.remove();
  for (const node of next) shown.insertBefore(node, end);
}
