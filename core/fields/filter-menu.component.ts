import { Component, computed, input, model } from '@angular/core';
import type { FieldGroup } from '@velko/records/field';
import type { FilterRule } from '@velko/records/field-filter';
import { FilterDropComponent } from '../lists/filter-drop.component';
import { FieldFilterComponent } from './field-filter.component';

/**
 * Narrows a list by its records' own fields, beside its search box: <filter-menu listTools [groups]="groups()" [(rules)]="rules" />
 * Its content is what else narrows the list; `isNarrowed` tells that it does.
 */
@Component({
  selector: 'filter-menu',
  imports: [FieldFilterComponent, FilterDropComponent],
  template: `
    <filter-drop text="filter-menu.component.html.Filter" [isActive]="isActive()">
      <field-filter [groups]="groups()" [(rules)]="rules" />
      <ng-content />
    </filter-drop>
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
  readonly isNarrowed = input(false);
  protected readonly isActive = computed(() => this.rules().length > 0 || this.isNarrowed());
}
