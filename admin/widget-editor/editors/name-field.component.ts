import { Component, computed, input, model } from '@angular/core';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { goneHint } from '@velko/core/widgets/record-field.component';
import { shownName } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';

/** Chooses a record by its name, which is all that a widget keeps of it. */
@Component({
  selector: 'name-field',
  imports: [ChoiceFieldComponent],
  template: `
    <choice-field
      [label]="label()"
      [hint]="hint()"
      [choices]="names()"
      [value]="shown() ?? ''"
      (valueChange)="name.set($event)"
    />
  `,
})
export class NameFieldComponent {
  readonly widget = input.required<AppletObjectWidget>();
  /** A translation key. */
  readonly label = input.required<string>();
  readonly records = input.required<readonly { readonly name: string }[]>();
  readonly name = model.required<string | null>();

  protected readonly names = computed(() => this.records().map(({ name }) => ({ id: name, text: name })));
  protected readonly hint = computed(() => goneHint(this.name(), this.records()));
  protected readonly shown = shownName(this.widget, this.name, () => this.records()[0]?.name);
}
