import { Component, inject, input } from '@angular/core';
import { MenuEntries, type MenuEntry } from './menu-entries';
import { MenuEntryDirective } from './menu-entry.directive';

/** <a [objectLink]="entry">name</a>: an entry of a menu made of objects, with its picture. */
@Component({
  selector: 'a[objectLink]',
  template: `
    @let entry = objectLink();
    @if (entry.icon || entry.picture) {
      <span class="image-icon">
        @if (entry.icon) {
          <i [class]="'fa ' + entry.icon"></i>
        } @else {
          <img [src]="entry.picture" alt="" />
        }
      </span>
    }
    <span class="name nav-label"><ng-content /></span>
  `,
  hostDirectives: [{ directive: MenuEntryDirective, inputs: ['menuEntry: objectLink'] }],
  host: { '[attr.aria-current]': "entries.isActive(objectLink()) ? 'page' : null" },
})
export class ObjectLinkComponent {
  protected readonly entries = inject(MenuEntries);
  readonly objectLink = input.required<MenuEntry>();
}
