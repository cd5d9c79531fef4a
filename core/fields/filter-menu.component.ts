import { Component, computed, input, inputBinding, model, signal, twoWayBinding } from '@angular/core';
import type { FieldGroup } from '@velko/records/field';
import type { FilterRule } from '@velko/records/field-filter';
import { FilterDropComponent } from '../lists/filter-drop.component';
import { LateComponent } from '../widgets/late.component';

/**
 * Narrows a list by its records' own fields, beside its search box: <filter-menu listTools [groups]="groups()" [(rules)]="rules" />
 * Its content is what else narrows the list; `isNarrowed` tells that it does.
 */
@Component({
  selector: 'filter-menu',
  imports: [FilterDropComponent, LateComponent],
  template: `
    <filter-drop text="filter-menu.component.html.Filter" [isActive]="isActive()" (opened)="isOpened.set(true)">
      @if (isOpened()) {
        <late-component text="filter-menu.component.html.Filter" [load]="filter.load" [bindings]="filter.bindings" />
      }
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
  /** As in `field-filter`. */
  readonly hasBoxes = input(false);
  readonly showsHidden = input(true);

  protected readonly isActive = computed(() => this.rules().length > 0 || this.isNarrowed());
  protected readonly isOpened = signal(false);
  /** With the controls of all kinds of fields: most people never open it. */
  protected readonly filter = {
    load: () => import('./field-filter.component').then((m) => m.FieldFilterComponent),
    bindings: [
      inputBinding('groups', this.groups),
      inputBinding('hasBoxes', this.hasBoxes),
      inputBinding('showsHidden', this.showsHidden),
      twoWayBinding('rules', this.rules),
    ],
  };
}
