import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { wholeList } from '@velko/core/lists/whole-list';
import { SignInButtonComponent } from '@velko/core/widgets/sign-in-button.component';
import { PersonService } from '@velko/core/users/person.service';
import type { Applet } from '@velko/records/applet';
import type { Project, ProjectChildCategory, ProjectsChoice } from '@velko/records/project';
import { ProjectService } from '../shared/project.service';

/** The applet's projects, or those of a sub category, of which the visitor opens one. */
@Component({
  selector: 'user-projects-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, SignInButtonComponent, TranslatePipe],
  template: `
    <list-frame
      searchText="user-projects-list.component.html.Search"
      fetchingText="user-projects-list.component.html.Fetching projects"
      emptyText="user-projects-list.component.html.No projects found"
      [of]="projects"
    >
      @if (hint(); as hint) {
        <p listEmpty class="fs-6">{{ hint | translate }}</p>
      }
      @if (isSignedOut()) {
        <sign-in-button listEmpty />
      }
      @if (isInvited.value()) {
        <div listEmpty>
          <p class="fs-6">
            {{
              'user-projects-list.component.html.You have been invited. Your projects appear here once you accept.'
                | translate
            }}
          </p>
          <a class="btn btn-primary" href="#/invitations">
            {{ 'user-projects-list.component.html.Answer the invitation' | translate }}
          </a>
        </div>
      }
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
  private readonly service = inject(ProjectService);
  private readonly persons = inject(PersonService);
  private readonly auth = inject(AuthService);

  readonly applet = input.required<Applet>();
  readonly projectType = input.required<ProjectsChoice>();
  readonly projectChildCategory = input<ProjectChildCategory>();
  readonly isEditMode = input(false);
  readonly onProjectSelected = output<Project>();

  private readonly isOwn = computed(() => this.projectType() === 'user');
  protected readonly isSignedOut = computed(() => this.isOwn() && !this.isEditMode() && !this.auth.isLoggedIn());
  /** Nobody has projects without being somebody, and the canvas shows no one's own. */
  private readonly isNobody = computed(() => this.isSignedOut() || (this.isOwn() && this.isEditMode()));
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
  /** Members count once they have accepted. Before that they would look for their projects in vain. */
  protected readonly isInvited = loaded(
    () => (this.isOwn() && !this.isNobody() && hasNone(this.projects) && this.auth.user() ? this.applet() : undefined),
    async ({ appletId }) =>
      (await this.persons.getInvitations()).some((invitation) => invitation.appletId === appletId),
    false,
  );
  protected readonly hint = computed(() => {
    if (!this.isNobody()) return undefined;
    return this.isEditMode()
      ? 'user-projects-list.component.html.Here visitors see their own projects'
      : 'user-projects-list.component.html.Sign in to see your projects';
  });
}
