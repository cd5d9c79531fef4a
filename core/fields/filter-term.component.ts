import { Component, computed, input, model } from '@angular/core';
import { type Field, FieldType, isChoice, isDate } from '@velko/records/field';
import { optionsWith, readChoices } from '@velko/records/field-options';
import { DateControlComponent } from '../forms/date-control.component';
import { LabelledDirective } from '../forms/labelled.directive';
import { readMoment } from '../forms/moment';
import { NumberControlComponent } from '../forms/number-control.component';
import { SelectControlComponent, type SelectValue } from '../forms/select-control.component';
import { ChoicesControlComponent } from './choices-control.component';

/** What a field's answers are compared with. */
@Component({
  selector: 'filter-term',
  imports: [
    ChoicesControlComponent,
    DateControlComponent,
    LabelledDirective,
    NumberControlComponent,
    SelectControlComponent,
  ],
  template: `
    @if (isDate()) {
      <date-control
        language="sv"
        [value]="term()"
        (valueChange)="term.set($event ?? '')"
        (change)="onDateTyped($event)"
      />
    } @else if (isNumber()) {
      <number-control [placeholder]="field().name" [(value)]="term" />
    } @else if (!isChoice()) {
      <input
        #box
        labelled
        class="form-control"
        [placeholder]="field().name"
        [value]="term()"
        (input)="term.set(box.value)"
      />
    } @else if (hasBoxes()) {
      <choices-control
        [canClear]="true"
        [isMultiple]="isMultiple()"
        [options]="options()"
        [value]="term()"
        (valueChange)="term.set($event ?? '')"
      />
    } @else {
      <select-control
        [isClearable]="true"
        [isMultiple]="isMultiple()"
        [items]="items()"
        [placeholder]="field().name"
        [value]="chosen()"
        (valueChange)="onChoose($event)"
      />
    }
  `,
})
export class FilterTermComponent {
  readonly field = input.required<Field>();
  readonly term = model.required<string>();
  /** Choices lie open as boxes, in place of a select box. */
  readonly hasBoxes = input(false);

  protected readonly isDate = computed(() => isDate(this.field()));
  protected readonly isChoice = computed(() => isChoice(this.field()));
  protected readonly isNumber = computed(() => this.field().fieldType === FieldType.Numeric);
  protected readonly isMultiple = computed(() => this.field().fieldType === FieldType.MultipleChoice);
  protected readonly options = computed(() =>
    optionsWith(this.field(), this.term()).map(({ text, id }) => ({ text, value: id })),
  );
  protected readonly items = computed(() => this.options().map(({ text, value }) => ({ text, id: value })));
  protected readonly chosen = computed<SelectValue>(() => {
    const term = this.term();
    const ids = this.options().map(({ value }) => value);
    return this.isMultiple() ? readChoices(term, ids) : term;
  });

  /** What is no date is no rule: an older one must not go on counting behind it. */
  protected onDateTyped({ target }: Event): void {
    // The calendar's choice of a month comes by here too.
    if (target instanceof HTMLInputElement && !readMoment(target.value)) this.term.set('');
  }
  protected onChoose(value: SelectValue): void {
    this.term.set([value ?? []].flat().join(','));
  }
}
