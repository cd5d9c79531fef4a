import { Component, input } from '@angular/core';
import type { MenuEntry } from './menu-entries';
import { MenuEntryDirective } from './menu-entry.directive';

/** An entry of a built menu: its picture and its name, each a link; a heading is none. */
@Component({
  selector: 'menu-link',
  imports: [MenuEntryDirective],
  template: `
    @let shown = entry();
    @if (!shown.address) {
      @if (shown.icon) {
        <span class="image-icon"><i [class]="'fa ' + shown.icon"></i></span>
      }
      <span class="name nav-label">{{ shown.name }}</span>
    } @else {
      @if (shown.icon || shown.picture) {
        <a class="image-icon" tabindex="-1" aria-hidden="true" [menuEntry]="shown">
          @if (shown.icon) {
            <i [class]="'fa ' + shown.icon"></i>
          } @else {
            <img [src]="shown.picture" alt="" />
          }
        </a>
      }
      <a class="name" [menuEntry]="shown">
        <span class="nav-label">{{ shown.name }}</span>
      </a>
    }
  `,
  styles: ':host { display: contents; }',
})
export class MenuLinkComponent {
  readonly entry = input.required<MenuEntry>();
}
