import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { ProjectChildCategory } from '@velko/records/project';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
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
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteChildCategory(category)"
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
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(ProjectDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ProjectChildCategoryService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.detail.project.url()}/childcategories`;
  protected readonly categories = wholeList(
    this.detail.projectGuid,
    (guid) => this.service.getProjectChildCategories(guid),
    { by: 'name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteChildCategory({ projectChildCategoryGuid }: ProjectChildCategory): Promise<void> {
    const isGone = await this.deletions.delete({
      question:
        'project-child-categories-list.component.html.Do you want to delete this sub category, its projects and all that they hold?',
      success: 'project-child-categories-list.component.ts.The sub category has been deleted',
      request: () => this.service.deleteProjectChildCategory(projectChildCategoryGuid),
      list: this.categories,
    });
    if (isGone) this.detail.project.reload();
  }
}
