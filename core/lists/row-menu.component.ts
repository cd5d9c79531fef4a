import { Component, inject, input } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

/**
 * What can be done with one row, where icons can't tell it:
 * <row-menu itemActions text="…Send invitation" icon="fa-paper-plane-o"><button type="button" ngbDropdownItem>…</button></row-menu>
 */
@Component({
  selector: 'row-menu',
  imports: [NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  template: `
    <div ngbDropdown container="body" placement="bottom-end">
      <button type="button" class="icon-btn" ngbDropdownToggle [disabled]="disabled()" [title]="text() | translate">
        <i class="fa" [class]="icon()"></i>
      </button>
      <!-- On the body, since the row would cut it -->
      <div class="row-menu" ngbDropdownMenu><ng-content /></div>
    </div>
  `,
})
export class RowMenuComponent {
  /** A translation key. */
  readonly text = input.required<string>();
  readonly icon = input('fa-ellipsis-h');
  readonly disabled = input(false);

  constructor() {
    inject(KitStyles);
  }
}
