import { Component, ElementRef, input, model, viewChild } from '@angular/core';
import { type FormValueControl, type ParseResult, transformedValue } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LabelledDirective } from './labelled.directive';

const WRITTEN = /^(\d{1,2})(?:[:. ]?(\d{2}))?$/;
const MIDNIGHT = /^24([:. ]?00)?$/;

/** "08:30", also for "8.30", "830" and "8:30"; undefined for what is no time. */
function readTime(text: string): string | undefined {
  if (MIDNIGHT.test(text.trim())) return '00:00';
  const [, hours = '', minutes = '00'] = WRITTEN.exec(text.trim()) ?? [];
  return hours && Number(hours) < 24 && Number(minutes) < 60 ? `${hours.padStart(2, '0')}:${minutes}` : undefined;
}

/** A time of day by the clock on the wall: "HH:mm", the same in every browser and on every day. */
@Component({
  selector: 'time-control',
  imports: [LabelledDirective, TranslatePipe],
  template: `
    <input
      #field
      labelled
      class="form-control"
      inputmode="numeric"
      autocomplete="off"
      [placeholder]="'time-control.component.html.HH:MM' | translate"
      [attr.aria-invalid]="(invalid() && dirty()) || null"
      [disabled]="disabled()"
      [value]="text()"
      (input)="onTyping(field.value)"
      (change)="onText(field.value)"
    />
  `,
})
export class TimeControlComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly disabled = input(false);
  readonly invalid = input(false);
  readonly dirty = input(false);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly text = transformedValue<string, string>(this.value, {
    format: (value) => value,
    parse: (text): ParseResult<string> => {
      if (!text) return { value: '' };
      const value = readTime(text);
      if (value) return { value };
      return { error: { kind: 'time', message: 'time-control.component.ts.Write the time as HH:MM' } };
    },
  });

  focus(): void {
    this.field().nativeElement.focus();
  }
  /** A readable time counts at once, and so does none: a first press on "Save" would only leave the field. */
  protected onTyping(text: string): void {
    if (!text || readTime(text)) this.text.set(text);
  }
  /** A readable text is put into its usual form. */
  protected onText(text: string): void {
    this.text.set(readTime(text) ?? text.trim());
  }
}
