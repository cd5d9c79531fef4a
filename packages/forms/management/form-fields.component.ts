import { Component, computed, inject, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { answers } from '@velko/core/fields/answers';
import type { OpenParts } from '@velko/core/fields/field-design';
import { FieldDesignerComponent } from '@velko/core/fields/field-designer.component';
import { FieldQuestionsComponent } from '@velko/core/fields/field-questions.component';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { entryFiles } from '../shared/form-content-detail.component';
import type { FormDesign } from './form-designer.component';

/** The form as it will be answered, and beside it the panel that makes it. Each change shows at once. */
@Component({
  selector: 'form-fields',
  imports: [FieldDesignerComponent, FieldQuestionsComponent, TranslatePipe],
  template: `
    <div class="designer">
      <div class="canvas">
        <div class="paper">
          <h2>{{ value().name }}</h2>
          <p>{{ value().description }}</p>
          <field-questions [answers]="answers" [keeping]="keeping" />
          <button type="button" class="btn btn-primary" (click)="onSubmit()">
            {{ 'form-content-detail.component.html.Submit' | translate }}
          </button>
        </div>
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
  });
  protected readonly keeping = { files: { target: entryFiles } };

  /** Nothing is sent: the member sees what a visitor will be told. */
  protected async onSubmit(): Promise<void> {
    await this.dialogs.tell(this.value().confirmationHeader, this.value().confirmationText);
  }
}
