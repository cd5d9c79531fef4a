import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Field, type FieldGroup, fieldsOf, FieldType, inOrder } from '@velko/records/field';
import { type FilterRule, FilterType } from '@velko/records/field-filter';
import { FormFieldComponent } from '../forms/form-field.component';
import { KitStyles } from '../styles/kit/kit-styles';
import { FilterTermComponent } from './filter-term.component';

const EMPTY_TESTS = [
  { id: FilterType.Empty, text: 'field-filter.component.ts.Is empty' },
  { id: FilterType.NotEmpty, text: 'field-filter.component.ts.Is not empty' },
];
const TESTS = [
  { id: FilterType.Equal, text: 'field-filter.component.ts.Is equal to' },
  { id: FilterType.NotEqual, text: 'field-filter.component.ts.Is not equal to' },
  ...EMPTY_TESTS,
];

/**
 * Rules that choose entries by their answers. A search has one box for each field that can be searched; what is filled
 * in must match. With tests each field has a switch, the kind of test and its value.
 */
@Component({
  selector: 'field-filter',
  imports: [FilterTermComponent, FormFieldComponent, TranslatePipe],
  templateUrl: './field-filter.component.html',
  styleUrl: './field-filter.component.css',
})
export class FieldFilterComponent {
  readonly groups = input.required<readonly FieldGroup[]>();
  /** Replaced at each change. An empty list lets every entry pass. */
  readonly rules = model<readonly FilterRule[]>([]);
  readonly hasTests = input(false);
  readonly showsOnlySearchable = input(true);
  readonly showsHidden = input(true);
  /** Choices lie open as boxes, in place of select boxes. */
  readonly hasBoxes = input(false);

  private readonly fields = computed(() => fieldsOf(this.groups()));
  protected readonly lines = computed(() => {
    const rules = new Map(this.rules().map((rule) => [rule.fieldId, rule]));
    return inOrder(this.groups()).flatMap(({ name, fields }) => {
      const offered = inOrder(fields).filter((field) => this.isOffered(field));
      // A child and its parent may both have a "Name".
      const heading = (place: number) => (this.groups().length > 1 && !place ? name : '');
      return offered.map((field, place) => ({ field, rule: rules.get(field.fieldId), heading: heading(place) }));
    });
  });
  /** Their fields have been deleted. They let nothing pass until somebody takes them away. */
  protected readonly strayRules = computed(() =>
    this.rules().filter((rule) => !this.fields().some(({ fieldId }) => fieldId === rule.fieldId)),
  );

  constructor() {
    inject(KitStyles);
  }

  protected testsOf({ fieldType }: Field): readonly { id: FilterType; text: string }[] {
    return fieldType === FieldType.File ? EMPTY_TESTS : TESTS;
  }
  protected hasTerm({ fieldType }: Field, rule?: FilterRule): boolean {
    return fieldType !== FieldType.File && !EMPTY_TESTS.some(({ id }) => id === rule?.filterType);
  }

  protected onTerm(field: Field, term: string): void {
    const rule = this.rules().find(({ fieldId }) => fieldId === field.fieldId);
    if (term || rule) this.change(field, term ? { ...(rule ?? newRule(field)), term } : undefined);
  }
  protected onToggle(field: Field, isOn: boolean): void {
    this.change(field, isOn ? newRule(field) : undefined);
  }
  protected onTest(rule: FilterRule, field: Field, filterType: string): void {
    this.change(field, { ...rule, filterType: filterType as FilterType });
  }

  private isOffered({ isSearchable, isHidden }: Field): boolean {
    return (isSearchable || !this.showsOnlySearchable()) && (!isHidden || this.showsHidden());
  }
  protected change({ fieldId }: Pick<Field, 'fieldId'>, rule?: FilterRule): void {
    const rules = this.rules();
    const place = rules.findIndex((each) => each.fieldId === fieldId);
    if (place < 0) this.rules.set(rule ? [...rules, rule] : rules);
    else this.rules.set(rules.toSpliced(place, 1, ...(rule ? [rule] : [])));
  }
}

function newRule({ fieldId, fieldType }: Field): FilterRule {
  return {
    fieldId,
    fieldType,
    filterType: fieldType === FieldType.File ? FilterType.Empty : FilterType.Equal,
    term: '',
  };
}
