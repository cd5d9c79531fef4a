import { Component, computed, effect, input, model, untracked } from '@angular/core';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { goneHint } from '@velko/core/widgets/record-field.component';

/**
 * Chooses a record by its name, which is all that a widget keeps of it. The first one is chosen from the start, and
 * stored: when it is deleted, no other may show in its place.
 */
@Component({
  selector: 'name-field',
  imports: [ChoiceFieldComponent],
  template: `
    <choice-field
      [label]="label()"
      [hint]="hint()"
      [choices]="names()"
      [value]="name() ?? ''"
      (valueChange)="name.set($event)"
    />
  `,
})
export class NameFieldComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  readonly records = input.required<readonly { readonly name: string }[]>();
  readonly name = model.required<string | null>();

  protected readonly names = computed(() => this.records().map(({ name }) => ({ id: name, text: name })));
  protected readonly hint = computed(() => goneHint(this.name(), this.records()));

  constructor() {
    effect(() => {
      const [first] = this.records();
      if (first && !this.name()) untracked(() => this.name.set(first.name));
    });
  }
}
