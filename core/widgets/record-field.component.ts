import { Component, computed, input, model } from '@angular/core';
import { hasNone, type Loaded } from '../lists/loaded';
import { ChoiceFieldComponent } from './choice-field.component';

/** Tells below a choice when the record that was chosen is gone, or goes by another name. */
export const goneHint = (name: string | null, records: readonly { readonly name: string }[]): string | undefined =>
  name && records.length && !records.some((record) => record.name === name)
    ? 'record-field.component.ts.Nothing has this name any more. Choose again.'
    : undefined;

/**
 * A widget's setting that names one of the applet's records. Before there are any, it says where to make the first; and
 * it tells when the one that was chosen is gone, or goes by another name.
 */
@Component({
  selector: 'record-field',
  imports: [ChoiceFieldComponent],
  template: `<choice-field [label]="label()" [hint]="hint()" [choices]="choices()" [(value)]="value" />`,
})
export class RecordFieldComponent {
  /** Translation keys. */
  readonly label = input.required<string>();
  readonly emptyText = input<string>();
  readonly of = input.required<Loaded<readonly { readonly name: string }[]>>();
  readonly value = model.required<string>();

  protected readonly choices = computed(() => [
    { id: '', text: '' },
    ...this.of()
      .value()
      .map(({ name }) => ({ id: name, text: name })),
  ]);
  protected readonly hint = computed(() => {
    const records = this.of();
    return hasNone(records) ? this.emptyText() : goneHint(this.value(), records.value());
  });
}
