import { afterNextRender, Component, computed, inject, Injector, input, signal } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { CURRENT, type Field, FieldType, isChoice, isDate } from '@velko/records/field';
import { readOptions } from '@velko/records/field-records';
import { CheckControlComponent } from '../forms/check-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { HelpButtonComponent } from '../forms/help-button.component';
import { NumberControlComponent } from '../forms/number-control.component';

const FEED_PARTS = [
  'field-settings.component.ts.None',
  'field-settings.component.ts.Title',
  'field-settings.component.ts.Description',
  'field-settings.component.ts.Link',
  'field-settings.component.ts.Enclosure',
  'field-settings.component.ts.Author',
];

/** Everything that can be set of one field; which of it depends on the field's type. */
@Component({
  selector: 'field-settings',
  imports: [
    CheckControlComponent,
    FormField,
    FormFieldComponent,
    HelpButtonComponent,
    NumberControlComponent,
    TranslatePipe,
  ],
  templateUrl: './field-settings.component.html',
})
export class FieldSettingsComponent {
  private readonly injector = inject(Injector);

  readonly field = input.required<FieldTree<Field>>();
  readonly hasFeed = input(false);

  protected readonly feedParts = FEED_PARTS;
  protected readonly isDescriptionHelpOpen = signal(false);
  protected readonly isOptionsHelpOpen = signal(false);

  private readonly type = computed(() => this.field().fieldType().value());
  protected readonly isChoice = computed(() => isChoice({ fieldType: this.type() }));
  protected readonly isDate = computed(() => isDate({ fieldType: this.type() }));
  protected readonly limits = computed(() => {
    const { minCharCount, maxCharCount, minValue, maxValue } = this.field();
    switch (this.type()) {
      case FieldType.Text:
      case FieldType.MultiLineText:
        return { text: 'field-settings.component.ts.Number of characters', min: minCharCount, max: maxCharCount };
      case FieldType.Numeric:
        return { text: 'field-settings.component.ts.Range', min: minValue, max: maxValue };
      default:
        return undefined;
    }
  });
  protected readonly isFile = computed(() => this.type() === FieldType.File);
  protected readonly isCurrent = computed(() => this.isDate() && this.field().defaultValue().value() === CURRENT);

  /** Each digit may move the field to another place in its list, which takes the keyboard away from it. */
  protected keepFocus(box: { focus(): void }): void {
    afterNextRender(() => box.focus(), { injector: this.injector });
  }
  protected onCurrent(isCurrent: boolean): void {
    this.field()
      .defaultValue()
      .value.set(isCurrent ? CURRENT : '');
  }
  protected onOptions(text: string): void {
    this.field().predefinedValues().value.set(readOptions(text));
  }
  protected onFeedPart(part: string): void {
    this.field().rssField().value.set(Number(part));
  }
}
