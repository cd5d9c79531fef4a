import { Component, inject, input, output } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

/**
 * What narrows a list, behind a button beside its search box:
 * <filter-drop listTools text="…Filter" [isActive]="rules().length > 0"><field-filter … /></filter-drop>
 */
@Component({
  selector: 'filter-drop',
  imports: [NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  // On the body, since an applet may cut what reaches out of its pages.
  template: `
    <div
      #drop="ngbDropdown"
      ngbDropdown
      autoClose="outside"
      container="body"
      placement="bottom-end"
      (openChange)="$event && opened.emit()"
    >
      <button
        #toggle
        type="button"
        class="btn btn-light"
        ngbDropdownToggle
        [class.active]="isActive()"
        [title]="text() | translate"
      >
        <i class="fa fa-angle-down"></i>
      </button>
      <div ngbDropdownMenu class="filter-panel" role="dialog" [attr.aria-label]="text() | translate">
        <ng-content />
        <!-- Here the page ends: whoever goes on by keyboard is back at the button, before the list. -->
        <span tabindex="0" (focus)="drop.close(); toggle.focus()"></span>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FilterDropComponent {
  /** What the button is called: a translation key. */
  readonly text = input.required<string>();
  /** Something is narrowed now. */
  readonly isActive = input(false);
  readonly opened = output<void>();

  constructor() {
    inject(KitStyles);
  }
}
