import { Component, computed, inject, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { answers } from '@velko/core/fields/answers';
import type { OpenParts } from '@velko/core/fields/field-design';
import { FieldDesignerComponent } from '@velko/core/fields/field-designer.component';
import { FieldQuestionsComponent } from '@velko/core/fields/field-questions.component';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { FieldType } from '@velko/records/field';
import { entryFiles } from '../shared/form-content-detail.component';
import type { FormDesign } from './form-designer.component';

/** The form as it will be answered, and beside it the panel that makes it. Each change shows at once. */
@Component({
  selector: 'form-fields',
  imports: [FieldDesignerComponent, FieldQuestionsComponent, TranslatePipe],
  template: `
    <div class="designer">
      <div class="canvas">
        <!-- A form of its own: Enter in an answer must not save the design. -->
        <form novalidate class="paper" (submit)="$event.preventDefault(); onSubmit()">
          <h2>{{ value().name }}</h2>
          <p>{{ value().description }}</p>
          <field-questions [answers]="answers" [keeping]="keeping" />
          <button class="btn btn-primary" [disabled]="!answers.isValid()">
            {{ 'form-content-detail.component.html.Submit' | translate }}
          </button>
        </form>
      </div>
      <field-designer class="panel" [groups]="design().fieldGroups" [open]="open()" [hasFeed]="value().isRssActive" />
    </div>
  `,
})
export class FormFieldsComponent {
  private readonly dialogs = inject(DialogService);

  readonly design = input.required<FieldTree<FormDesign>>();
  readonly open = input.required<OpenParts>();

  protected readonly value = computed(() => this.design()().value());
  protected readonly answers = answers({
    groups: () => this.value().fieldGroups,
    stored: () => [],
    showsHidden: () => true,
    isReadOnly: ({ fieldType }) => fieldType === FieldType.File, // a file would really be stored
  });
  protected readonly keeping = { files: { target: entryFiles } };

  /** Nothing is sent: the member sees what a visitor will be told. */
  protected async onSubmit(): Promise<void> {
    if (this.answers.isValid()) await this.dialogs.tell(this.value().confirmationHeader, this.value().confirmationText);
  }
}
