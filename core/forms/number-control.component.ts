import { Component, type ElementRef, input, model, viewChild } from '@angular/core';
import { type FormValueControl, type ParseResult, transformedValue } from '@angular/forms/signals';
import { LabelledDirective } from './labelled.directive';

/** "199,50" and "12.75". Where commas part thousands "1,000" is one, but not "0,125". */
function readNumber(text: string, hasThousands: boolean): number | undefined {
  const written = text.replace(/\s/g, '').replace('−', '-');
  const isParted = hasThousands && /^-?[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(written);
  const number = isParted ? written.replaceAll(',', '') : written.replace(',', '.');
  return /^-?(\d+\.?\d*|\.\d+)$/.test(number) ? Number(number) : undefined;
}

/**
 * A number, written as people write it: browsers drop a comma that their own language doesn't know, and leave a hundred
 * times as much. Its value is a text where the field's is one.
 */
@Component({
  selector: 'number-control',
  imports: [LabelledDirective],
  template: `
    <input
      #field
      labelled
      role="spinbutton"
      class="form-control"
      autocomplete="off"
      [attr.inputmode]="+min()! >= 0 ? 'decimal' : null"
      [class.is-invalid]="text.parseErrors().length"
      [attr.aria-invalid]="text.parseErrors().length ? true : null"
      [attr.aria-label]="label()"
      [attr.aria-required]="required() || null"
      [attr.aria-valuenow]="value()"
      [attr.aria-valuemin]="min()"
      [attr.aria-valuemax]="max()"
      [placeholder]="placeholder()"
      [disabled]="disabled()"
      [value]="text()"
      (input)="text.set(field.value)"
      (keydown.arrowUp)="onStep($event, 1)"
      (keydown.arrowDown)="onStep($event, -1)"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
    /* Where no form field says what is wrong */
    .is-invalid {
      border-color: var(--v-danger);
      box-shadow: inset 0 0 0 1px var(--v-danger);
    }
  `,
})
export class NumberControlComponent<T extends number | string | null> implements Omit<
  FormValueControl<T>,
  'min' | 'max'
> {
  readonly value = model.required<T>();
  readonly disabled = input(false);
  readonly required = input(false);
  /** A phone's keys for numbers have no minus: it shows them only where nothing below zero is taken. */
  readonly min = input<number | string>();
  readonly max = input<number | string>();
  /** What the keys Up and Down add and take. */
  readonly step = input(1);
  readonly placeholder = input('');
  /** Where no form field names it. */
  readonly label = input<string>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly isSwedish = document.documentElement.lang.startsWith('sv');

  protected readonly text = transformedValue<T, string>(this.value, {
    format: (value) => this.write(value),
    parse: (text): ParseResult<T> => {
      const isText = typeof this.value() === 'string';
      const number = readNumber(text, !this.isSwedish && !(Number(this.max()) < 1000));
      if (number !== undefined) return { value: (isText ? `${number}` : number) as T };
      const value = (isText ? '' : null) as T;
      return /^\s*[-−]?$/.test(text) ? { value } : { value, error: { kind: 'number' } };
    },
  });

  focus(): void {
    this.field().nativeElement.focus();
  }
  protected onStep(event: Event, direction: number): void {
    event.preventDefault();
    const next = Number((Number(this.value()) + direction * this.step()).toFixed(10));
    const [min, max] = [Number(this.min() ?? -Infinity), Number(this.max() ?? Infinity)];
    this.text.set(this.write(Math.min(Math.max(next, min), max)));
    event.target!.dispatchEvent(new Event('change', { bubbles: true })); // as when the field is left
  }
  private write(value: T | number): string {
    const text = `${value ?? ''}`;
    return this.isSwedish ? text.replace('.', ',') : text;
  }
}
