import { Component, computed, inject, input, signal } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import type { Applet } from '@velko/records/applet';
import { type Field, FieldType } from '@velko/records/field';
import { fieldOptions, optionsWith } from '@velko/records/field-options';
import { ENVIRONMENT } from '../environment/environment';
import { DateControlComponent } from '../forms/date-control.component';
import { DateTimeControlComponent } from '../forms/date-time-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { HelpButtonComponent } from '../forms/help-button.component';
import { NumberControlComponent } from '../forms/number-control.component';
import { NativeShellService } from '../phone/native-shell.service';
import type { UploadTarget } from '../uploads/uploader';
import { ChoicesControlComponent } from './choices-control.component';
import { descriptionKind, FieldHelpComponent } from './field-help.component';
import { FileControlComponent } from './file-control.component';

/** How a form's owner keeps its answers. */
export interface AnswerKeeping {
  /** Of a choice it keeps the option's id ("0"), not the whole option ("Bad=0"). */
  readonly keepsIds?: boolean;
  readonly files: {
    readonly target: UploadTarget;
    /** Where the stored files of the record lie. */
    readonly baseUrl?: string | null;
  };
}

/** One field to answer: its name, its help, the control of its type, and what is wrong with the answer. */
@Component({
  selector: 'field-question',
  imports: [
    ChoicesControlComponent,
    DateControlComponent,
    DateTimeControlComponent,
    FieldHelpComponent,
    FileControlComponent,
    FormField,
    FormFieldComponent,
    HelpButtonComponent,
    NumberControlComponent,
  ],
  templateUrl: './field-question.component.html',
})
export class FieldQuestionComponent {
  private readonly shell = inject(NativeShellService);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly field = input.required<Field>();
  readonly answer = input.required<FieldTree<string | null>>();
  readonly stored = input.required<string>();
  readonly keeping = input.required<AnswerKeeping>();
  /** Its colours stand around a page of help that the phone app opens. */
  readonly applet = input<Applet>();

  protected readonly FieldType = FieldType;
  protected readonly isHelpOpen = signal(false);
  protected readonly files = computed(() => this.keeping().files);
  /** Only the controls of our own ever give null. */
  protected readonly text = computed(() => this.answer() as FieldTree<string>);
  protected readonly textType = computed(() => {
    const { fieldType } = this.field();
    return fieldType === FieldType.Email ? 'email' : fieldType === FieldType.Url ? 'url' : 'text';
  });
  protected readonly options = computed(() => {
    if (this.keeping().keepsIds) return fieldOptions(this.field()).map(({ text, id }) => ({ text, value: id }));
    return optionsWith(this.field(), this.stored()).map(({ entry }) => ({ text: entry, value: entry }));
  });

  protected onHelp(): void {
    const { description } = this.field();
    if (this.isPhone && descriptionKind(description) === 'html') {
      const { secondaryColor, secondaryTextColor } = this.applet() ?? {};
      this.shell.openInAppBrowser(description, secondaryColor ?? '', secondaryTextColor ?? '');
    } else this.isHelpOpen.update((isOpen) => !isOpen);
  }
}
