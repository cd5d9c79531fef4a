import { Component, computed, ElementRef, input, model, viewChild } from '@angular/core';
import { type FormValueControl, type ParseResult, transformedValue } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LabelledDirective } from './labelled.directive';

const COLOR = /^#[\da-f]{6}$/i;

/** A colour, picked from the swatch or typed; its value is "#rrggbb", or '' for none. */
@Component({
  selector: 'color-control',
  imports: [LabelledDirective, TranslatePipe],
  templateUrl: './color-control.component.html',
  styleUrl: './color-control.component.css',
})
export class ColorControlComponent implements FormValueControl<string | null> {
  readonly value = model<string | null>('');
  readonly disabled = input(false);

  protected readonly text = transformedValue<string | null, string>(this.value, {
    format: (value) => value ?? '',
    parse: (text) => this.read(text),
  });
  /** The browser's own picker knows no empty colour. */
  protected readonly swatch = computed(() => {
    const color = wholeColor(this.value() ?? '');
    return COLOR.test(color) ? color : '#ffffff';
  });
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  focus(): void {
    this.field().nativeElement.focus();
  }

  /** A whole colour counts at once, and so does none: a first press on "Save" would only leave the field. */
  protected onTyping(text: string): void {
    if (!text || text.length === 7) this.onText(text);
  }
  protected onText(text: string): void {
    this.text.set(wholeColor(text.trim()));
  }

  private read(text: string): ParseResult<string | null> {
    if (!text || COLOR.test(text)) return { value: text };
    return { error: { kind: 'color', message: 'color-control.component.ts.Write the color as #RRGGBB' } };
  }
}

/** "0af" is enough for "#00aaff". */
function wholeColor(text: string): string {
  const [, digits = ''] = /^#?([\da-f]{3}|[\da-f]{6})$/i.exec(text) ?? [];
  const all = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  return all ? `#${all}` : text;
}
