import { Component, inject, input } from '@angular/core';
import { MenuEntries } from './menu-entries';
import type { MenuNode } from './menu-node';
import { ObjectLinkComponent } from './object-link.component';

/** <ul [menuObjects]="nodes">: one level of a menu made of objects, and the open links below it. */
@Component({
  selector: 'ul[menuObjects]',
  imports: [ObjectLinkComponent],
  template: `
    @for (node of menuObjects(); track node) {
      @for (entry of node.entries; track entry) {
        <li [class.active]="entries.isActive(entry)">
          <a class="section-left" [objectLink]="entry">{{ entry.name }}</a>
          @if (node.hasChildren()) {
            <button
              type="button"
              class="expand-link"
              [class.collapsed]="!node.isOpen()"
              [attr.aria-label]="entry.name"
              [attr.aria-expanded]="node.isOpen()"
              (click)="node.toggle()"
            >
              <i class="fa fa-caret-left"></i>
              <i class="fa fa-caret-down"></i>
            </button>
          }
          @if (node.isOpen()) {
            <ul class="nav collapse show" [menuObjects]="node.children() ?? []"></ul>
          }
        </li>
      }
    }
  `,
})
export class MenuObjectsComponent {
  protected readonly entries = inject(MenuEntries);
  readonly menuObjects = input.required<readonly MenuNode[]>();
}
