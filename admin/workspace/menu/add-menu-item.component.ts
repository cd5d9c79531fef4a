import { Component, inject, input } from '@angular/core';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuEditor } from './menu-editor';
import { KINDS } from './menu-kinds';
import type { MenuNode } from './menu-node';

/** Offers a new item of each kind, at the top level or below another item. */
@Component({
  selector: 'add-menu-item',
  imports: [NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  template: `
    <div ngbDropdown container="body" [placement]="parent().item ? 'bottom-end' : 'bottom-start'">
      @if (parent().item) {
        <button
          type="button"
          class="icon-btn"
          ngbDropdownToggle
          [title]="'applet-menu.component.html.Add below' | translate"
        >
          <i class="fa fa-plus"></i>
        </button>
      } @else {
        <button type="button" class="btn btn-light" ngbDropdownToggle>
          <i class="fa fa-plus"></i>{{ 'applet-menu.component.html.Add' | translate }}<i class="fa fa-angle-down"></i>
        </button>
      }
      <div ngbDropdownMenu>
        @for (kind of kinds; track kind.menuItemType) {
          <button ngbDropdownItem type="button" (click)="editor.add(kind.menuItemType, parent())">
            <i class="fa fa-fw me-2 text-secondary" [class]="kind.icon"></i>{{ kind.name | translate }}
          </button>
        }
      </div>
    </div>
  `,
})
export class AddMenuItemComponent {
  protected readonly editor = inject(MenuEditor);
  readonly parent = input.required<MenuNode>();
  protected readonly kinds = KINDS;
}
