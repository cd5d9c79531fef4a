import { Component, computed, input, model } from '@angular/core';
import { hasNone, type Loaded } from '../lists/loaded';
import { ChoiceFieldComponent } from './choice-field.component';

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
    const [records, name] = [this.of(), this.value()];
    if (hasNone(records)) return this.emptyText();
    const isGone = name && records.value().length && !records.value().some((record) => record.name === name);
    return isGone ? 'record-field.component.ts.Nothing has this name any more. Choose again.' : undefined;
  });
}
