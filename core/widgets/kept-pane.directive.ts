import { Directive, input } from '@angular/core';

/**
 * One of several panes that stay as they were left while another one is shown: <div [keptPane]="isOpen()">…</div>
 * The browser's Back passes over what is open in a hidden one.
 */
@Directive({ selector: '[keptPane]', host: { '[hidden]': '!isShown()' } })
export class KeptPaneDirective {
  readonly isShown = input(false, { alias: 'keptPane' });
}
