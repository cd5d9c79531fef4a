import { Component, computed, inject, input } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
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
        [canEdit]="canSave()"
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
  private readonly area = inject(AppletArea);
  private readonly detail = inject(ProjectDetailComponent);
  private readonly service = inject(ProjectChildCategoryService);
  private readonly toList = backToList();

  /** From the address; "create" for a new one. */
  readonly projectChildCategoryGuid = input.required<string>();
  private readonly listUrl = () => `${this.detail.project.url()}/childcategories`;
  protected readonly category = opened(
    {
      url: this.listUrl,
      get: (guid) => this.service.getProjectChildCategory(guid),
      holds: ({ projectId }) => projectId === this.detail.project.record().projectId,
      missingText: 'project-child-category-detail.component.ts.There is no such sub category',
    },
    this.projectChildCategoryGuid,
    (): ProjectChildCategory => {
      const { projectId } = this.detail.project.record();
      return { projectChildCategoryId: 0, projectChildCategoryGuid: '', projectId, name: '', icon: 'fa-cubes' };
    },
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.category.isNew() ? 'create' : 'edit'));

  protected readonly form = savedForm({
    record: this.projectChildCategoryGuid,
    stored: () => {
      const { name = '', icon = null } = this.category.value() ?? {};
      return { name, icon };
    },
    rules: (category) => {
      required(category.name);
      required(category.icon);
    },
    save: async ({ name, icon }, changes) => {
      const { projectId, projectChildCategoryGuid } = this.category.record();
      const saved = await (projectChildCategoryGuid
        ? this.service.putProjectChildCategory(projectChildCategoryGuid, changes)
        : this.service.postProjectChildCategory({ projectId, projectChildCategoryId: 0, name, icon: icon! }));
      this.category.value.set(saved);
      this.detail.project.reload();
    },
    success: () =>
      this.category.isNew()
        ? 'project-child-category-detail.component.ts.The sub category has been created'
        : 'project-child-category-detail.component.ts.The sub category has been saved',
    saved: () => this.category.isNew() && this.toList(this.listUrl()),
  });

  constructor() {
    breadCrumbs(() => {
      if (this.category.isNew()) return [{ name: 'project-child-category-detail.component.ts.New sub category' }];
      const { name } = this.category.value() ?? {};
      return name === undefined ? [] : [{ name }];
    });
  }
}
