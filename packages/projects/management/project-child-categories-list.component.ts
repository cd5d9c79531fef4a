import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ProjectChildCategoryService } from '../shared/project-child-category.service';
import { ProjectDetailComponent } from './project-detail.component';

/** The groups into which a project sorts its child projects. */
@Component({
  selector: 'project-child-categories-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      newText="project-child-categories-list.component.html.New sub category"
      fetchingText="project-child-categories-list.component.html.Fetching sub categories"
      emptyText="project-child-categories-list.component.html.No sub categories found"
      [of]="categories"
    >
      <p listEmpty class="fs-6">
        {{
          'project-child-categories-list.component.html.A sub category holds child projects, such as houses or stages, and has its own place in the menu.'
            | translate
        }}
      </p>
      @for (category of categories.shown(); track category.projectChildCategoryGuid) {
        <list-item
          deleteText="project-child-categories-list.component.html.Delete"
          [name]="category.name"
          [link]="url() + '/' + category.projectChildCategoryGuid"
          [icon]="category.icon"
          [record]="category"
        >
          @if (categories.viewMode() === 'rows') {
            {{ 'project-child-categories-list.component.html.Created' | translate }}:
            {{ category.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ProjectChildCategoriesListComponent {
  private readonly detail = inject(ProjectDetailComponent);

  protected readonly url = () => `${this.detail.project.url()}/childcategories`;
  protected readonly categories = recordList(this.detail.projectGuid, inject(ProjectChildCategoryService), {
    by: 'name',
    url: this.url,
    question:
      'project-child-categories-list.component.html.Do you want to delete this sub category, its projects and all that they hold?',
    deleted: 'project-child-categories-list.component.ts.The sub category has been deleted',
    onDeleted: () => this.detail.project.reload(),
  });
}
