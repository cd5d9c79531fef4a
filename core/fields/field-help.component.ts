import { Component, computed, input } from '@angular/core';
import { FramedPageDirective } from '../markup/framed-page.directive';
import { HtmlPipe } from '../markup/html.pipe';

/** What a field's description is: words of its own, or the address of something to look at. */
export function descriptionKind(description: string): 'text' | 'video' | 'image' | 'html' {
  if (!/^https?:\/\//.test(description)) return 'text';
  if (/\.mp4/i.test(description)) return 'video';
  return /\.(png|jpe?g|gif)/i.test(description) ? 'image' : 'html';
}

/** The help that the designer of a field has written for whoever answers. */
@Component({
  selector: 'field-help',
  imports: [FramedPageDirective, HtmlPipe],
  template: `
    @switch (kind()) {
      @case ('text') {
        <div [innerHTML]="description() | html"></div>
      }
      @case ('video') {
        <video controls playsinline [src]="description()"></video>
      }
      @case ('image') {
        <img alt="" [src]="description()" />
      }
      @default {
        <iframe height="400" [framedPage]="description()" [title]="name()"></iframe>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :is(img, video) {
      display: block;
      max-width: 100%;
    }
    iframe {
      display: block;
      width: 100%;
      border: 0;
    }
  `,
  host: { class: 'field-help' },
})
export class FieldHelpComponent {
  readonly name = input.required<string>();
  readonly description = input.required<string>();
  protected readonly kind = computed(() => descriptionKind(this.description()));
}
