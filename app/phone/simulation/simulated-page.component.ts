import { afterNextRender, Component, ElementRef, inject, input } from '@angular/core';
import type { SimulatedPage } from './simulated-page';

/** The in-app browser's window: a bar with its colours over the page. */
@Component({
  selector: 'simulated-page',
  template: `
    <header [style.background]="option('toolbarcolor')" [style.color]="option('closebuttoncolor')">
      <button type="button" (click)="page().close()">{{ option('closebuttoncaption') }}</button>
    </header>
  `,
  styleUrl: './simulated-page.component.css',
  host: { '[hidden]': `option('hidden') === 'yes'` },
})
export class SimulatedPageComponent {
  readonly page = input.required<SimulatedPage>();

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    afterNextRender(() => host.append(this.page().frame));
  }

  protected option(name: string): string | null {
    return this.page().options.get(name);
  }
}
