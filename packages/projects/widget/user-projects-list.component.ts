import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { Applet } from '@velko/records/applet';
import type { Project, ProjectChildCategory, ProjectsChoice } from '@velko/records/project';
import { ProjectService } from '../shared/project.service';

/** The applet's projects, or those of a sub category, of which the visitor opens one. */
@Component({
  selector: 'user-projects-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      searchText="user-projects-list.component.html.Search"
      fetchingText="user-projects-list.component.html.Fetching projects"
      [emptyText]="emptyText()"
      [of]="projects"
    >
      @for (project of projects.shown(); track project.projectGuid) {
        <list-item
          [name]="project.name"
          [logo]="project.imageFilePath"
          [icon]="project.icon"
          [isButton]="true"
          (open)="onProjectSelected.emit(project)"
        >
          @if (projects.viewMode() === 'rows') {
            {{ 'user-projects-list.component.html.Created' | translate }}: {{ project.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class UserProjectsListComponent {
  private readonly isLoggedIn = inject(AuthService).isLoggedIn;
  private readonly service = inject(ProjectService);

  readonly applet = input.required<Applet>();
  readonly projectType = input.required<ProjectsChoice>();
  readonly projectChildCategory = input<ProjectChildCategory>();
  readonly isEditMode = input(false);
  readonly onProjectSelected = output<Project>();

  /** Nobody has projects without being somebody, and the canvas shows no one's own. */
  private readonly isNobody = computed(
    () => this.projectType() === 'user' && (this.isEditMode() || !this.isLoggedIn()),
  );
  protected readonly projects = wholeList(
    () =>
      this.isNobody()
        ? undefined
        : [this.applet().appletGuid, this.projectType(), this.projectChildCategory()?.projectChildCategoryGuid].join(),
    () =>
      this.service.getUserProjects(
        this.applet().appletGuid,
        this.projectType(),
        this.projectChildCategory()?.projectChildCategoryGuid,
      ),
    { by: 'name', opensAs: 'rows' },
  );
  protected readonly emptyText = computed(() => {
    if (!this.isNobody()) return 'user-projects-list.component.html.No projects found';
    return this.isEditMode()
      ? 'user-projects-list.component.html.Here visitors see their own projects'
      : 'user-projects-list.component.html.Sign in to see your projects';
  });
}
