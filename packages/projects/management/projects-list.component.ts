import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CopyButtonComponent } from '@velko/core/lists/copy-button.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { recordList } from '@velko/core/lists/record-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { Project } from '@velko/records/project';
import { ProjectService } from '../shared/project.service';
import { NewProjectMenuComponent } from './new-project-menu.component';
import { childCategory, ProjectDetailComponent } from './project-detail.component';

const HINTS = {
  type: 'projects-list.component.html.Set up a project once, and those made from it start with the same plugins, sub categories, forms and files.',
  project:
    'projects-list.component.html.Planning several similar projects? Create a project type in the settings first.',
};
const QUESTIONS = {
  type: 'projects-list.component.html.Do you want to delete this project type? The projects made from it stay.',
  project:
    'projects-list.component.html.Do you want to delete this project, its child projects and all that they hold?',
};

/** The applet's projects, its project types, or the child projects of one sub category. */
@Component({
  selector: 'projects-list',
  imports: [
    CopyButtonComponent,
    DatePipe,
    ListFrameComponent,
    ListItemComponent,
    NewProjectMenuComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './projects-list.component.html',
})
export class ProjectsListComponent {
  /** Around child projects. */
  private readonly detail = inject(ProjectDetailComponent, { optional: true });
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(ProjectService);
  protected readonly area = inject(AppletArea);

  /** From the routes. */
  readonly projectMode = input<'projecttypes' | 'childprojects'>();
  /** From the address. */
  readonly projectChildCategoryGuid = input<string>();

  protected readonly url = computed(() => {
    if (this.projectMode() === 'projecttypes') return `${this.area.url()}/settings/projecttypes`;
    const category = this.projectChildCategoryGuid();
    return category ? `${this.detail!.project.url()}/children/${category}` : this.area.url();
  });
  protected readonly projects = recordList(
    this.url,
    { getAll: () => this.read(), delete: (project) => this.service.delete(project) },
    {
      by: 'name',
      url: this.url,
      question: () => (this.projectMode() === 'projecttypes' ? QUESTIONS.type : QUESTIONS.project),
      deleted: 'projects-list.component.ts.The project has been deleted',
      // Whoever is quick would get an empty project: what can be made is known once the types are there.
      can: (right) => this.area.hasPermission(right) && !(right === 'create' && this.loadedTypes.isLoading()),
    },
  );
  /** Of which a new project can be made. */
  private readonly loadedTypes = loaded(
    () => (this.projectMode() === 'projecttypes' ? undefined : this.area.applet().appletGuid),
    (guid) => this.service.getProjectTypes(guid),
    [],
  );
  protected readonly types = this.loadedTypes.value;
  /** What a type is good for shows only once there is one. */
  protected readonly hint = computed(() => {
    if (this.projectMode() === 'projecttypes') return HINTS.type;
    return this.projectMode() || !hasNone(this.loadedTypes) ? undefined : HINTS.project;
  });
  protected readonly onCreateProject = ({ projectGuid }: Project): Promise<void> =>
    this.report(
      this.service.createProjectFromProjectType(projectGuid, this.projectChildCategoryGuid()),
      'projects-list.component.ts.The project has been created',
    );

  protected async onCopyProject({ projectGuid }: Project): Promise<void> {
    await this.report(this.service.copyProject(projectGuid), 'projects-list.component.ts.The project has been copied');
  }

  private async read(): Promise<Project[]> {
    const { appletGuid } = this.area.applet();
    if (this.projectMode() === 'projecttypes') return this.service.getProjectTypes(appletGuid);
    const guid = this.projectChildCategoryGuid();
    if (!guid) return this.service.getAll(appletGuid);
    const { projectChildCategoryGuid } = childCategory(this.detail!.project.record(), guid);
    return this.service.getChildProjects(projectChildCategoryGuid);
  }
  private async report(change: Promise<unknown>, success: string): Promise<void> {
    if (await this.notifications.report(change, success)) this.projects.reload();
  }
}
