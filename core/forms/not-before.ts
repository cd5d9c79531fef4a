import { type SchemaPath, validate } from '@angular/forms/signals';
import { writeMoment } from './moment';

/** The rule for the end of something: it may be the start, or open, but doesn't lie before it. */
export function notBefore(end: SchemaPath<string | null>, start: SchemaPath<string | null>): void {
  validate(end, ({ value, valueOf }) => {
    const [first, last] = [writeMoment(valueOf(start), true), writeMoment(value(), true)];
    return last && last < first
      ? { kind: 'period', message: 'form-field.component.html.The end lies before the start', start: first }
      : undefined;
  });
}
