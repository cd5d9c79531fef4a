import { Component, computed, input, model } from '@angular/core';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';

/** Chooses a record by its name, which is all that a widget keeps of it. Without a choice it shows the first one. */
@Component({
  selector: 'name-field',
  imports: [ChoiceFieldComponent],
  template: `
    <choice-field
      [label]="label()"
      [choices]="names()"
      [value]="name() ?? names()[0]?.id ?? ''"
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
}
