import { Component, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ProjectChildCategory } from '@velko/records/project';
import { ProjectChildCategoryService } from '../shared/project-child-category.service';
import { ProjectDetailComponent } from './project-detail.component';

/** One sub category: its name and icon in the project's menu. */
@Component({
  selector: 'project-child-category-detail',
  imports: [
    FormField,
    FormFieldComponent,
    IconPickerComponent,
    LoadingStateComponent,
    RecordDatesComponent,
    SavePaneComponent,
  ],
  template: `
    @if (category.value(); as stored) {
      <save-pane
        notice="project-child-category-detail.component.html.You are missing permission to edit this sub category."
        [saving]="form"
      >
        <form-field isRequired label="project-child-category-detail.component.html.Name" [field]="form.fields.name" />
        <form-field isRequired label="project-child-category-detail.component.html.Icon" [field]="form.fields.icon">
          <icon-picker [formField]="form.fields.icon" />
        </form-field>
        <record-dates [created]="stored.createdDate" [changed]="stored.lastModifiedDate" />
      </save-pane>
    } @else {
      <loading-state text="project-child-categories-list.component.html.Fetching sub categories" [of]="category" />
    }
  `,
})
export class ProjectChildCategoryDetailComponent {
  private readonly project = inject(ProjectDetailComponent).project;
  private readonly service = inject(ProjectChildCategoryService);

  /** From the address; "create" for a new one. */
  readonly projectChildCategoryGuid = input.required<string>();
  protected readonly category = opened(
    {
      url: () => `${this.project.url()}/childcategories`,
      get: (guid) => this.service.get(guid),
      holds: ({ projectId }) => projectId === this.project.record().projectId,
      missingText: 'project-child-category-detail.component.ts.There is no such sub category',
    },
    this.projectChildCategoryGuid,
    (): ProjectChildCategory => {
      const { projectId } = this.project.record();
      return { projectChildCategoryId: 0, projectChildCategoryGuid: '', projectId, name: '', icon: 'fa-cubes' };
    },
  );

  protected readonly form = recordForm(this.category, {
    sendsChangesOnly: true,
    stored: () => {
      const { name = '', icon = null } = this.category.value() ?? {};
      return { name, icon };
    },
    rules: (category) => {
      required(category.name);
      required(category.icon);
    },
    save: async ({ name, icon }, changes) => {
      const stored = await this.service.save({ ...this.category.record(), name, icon }, changes);
      this.project.reload();
      return stored;
    },
    created: 'project-child-category-detail.component.ts.The sub category has been created',
    saved: 'project-child-category-detail.component.ts.The sub category has been saved',
  });

  constructor() {
    const newText = 'project-child-category-detail.component.ts.New sub category';
    breadCrumbs(() => recordCrumb(this.category, newText, ({ name }) => name));
  }
}
