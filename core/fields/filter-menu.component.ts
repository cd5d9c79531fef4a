import { Component, computed, inject, input, model } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import type { FieldGroup } from '@velko/records/field';
import type { FilterRule } from '@velko/records/field-filter';
import { KitStyles } from '../styles/kit/kit-styles';
import { FieldFilterComponent } from './field-filter.component';

/**
 * Narrows a list by its records' own fields, beside its search box: <filter-menu listTools [groups]="groups()" [(rules)]="rules" />
 * Its content is what else narrows the list; `isNarrowed` tells that it does.
 */
@Component({
  selector: 'filter-menu',
  imports: [FieldFilterComponent, NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  template: `
    <div ngbDropdown autoClose="outside" display="static" class="filter-drop">
      <button
        type="button"
        class="btn btn-light"
        ngbDropdownToggle
        [class.active]="isActive()"
        [title]="'filter-menu.component.html.Filter' | translate"
      >
        <i class="fa fa-angle-down"></i>
      </button>
      <div ngbDropdownMenu>
        <field-filter [groups]="groups()" [showsHidden]="showsHidden()" [(rules)]="rules" />
        <ng-content />
      </div>
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FilterMenuComponent {
  readonly groups = input.required<readonly FieldGroup[]>();
  readonly rules = model.required<readonly FilterRule[]>();
  readonly showsHidden = input(true);
  readonly isNarrowed = input(false);
  protected readonly isActive = computed(() => this.rules().length > 0 || this.isNarrowed());

  constructor() {
    inject(KitStyles);
  }
}
