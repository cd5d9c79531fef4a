import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SelectControlComponent, type SelectId } from '@velko/core/forms/select-control.component';
import type { LayoutTemplate } from '@velko/records/layout-template';
import { LayoutTemplateDetailComponent } from './layout-template-detail.component';

/** A layout template is chosen by its looks: the open list is a sheet of small pages, each of which can be looked at. */
@Component({
  selector: 'layout-template-field',
  imports: [FormField, FormFieldComponent, SelectControlComponent, TranslatePipe],
  template: `
    <form-field label="publishing.component.html.Layout template" [field]="field()">
      <select-control
        #select
        listClass="layout-list"
        placeholder="publishing.component.html.Layout template"
        [items]="items()"
        [formField]="field()"
      >
        <ng-template let-item>
          <button
            type="button"
            class="zoom"
            tabindex="-1"
            [title]="'publishing.component.html.Preview' | translate"
            (click)="onViewTemplate(item.id, select, $event)"
          >
            <i class="fa fa-search-plus"></i>
          </button>
        </ng-template>
      </select-control>
    </form-field>
  `,
  styleUrl: './layout-template-field.component.css',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'd-block' },
})
export class LayoutTemplateFieldComponent {
  private readonly dialogs = inject(DialogService);

  readonly field = input.required<FieldTree<number | null>>();
  readonly templates = input.required<readonly LayoutTemplate[]>();

  protected readonly items = computed(() =>
    this.templates().map(({ layoutTemplateId, name = '', preview }) => {
      return { id: layoutTemplateId, text: name, picture: preview };
    }),
  );

  /** Looking at a template doesn't choose it yet. */
  protected onViewTemplate(id: SelectId, select: SelectControlComponent<number | null>, click: Event): void {
    click.stopPropagation();
    select.close();
    const template = this.templates().find(({ layoutTemplateId }) => layoutTemplateId === id);
    if (template)
      void this.dialogs.show(LayoutTemplateDetailComponent, (dialog) => dialog.layoutTemplate.set(template));
  }
}
