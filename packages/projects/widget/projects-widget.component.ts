import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { browserBack } from '@velko/core/widgets/browser-back';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import {
  type Project,
  PROJECT_MODULES,
  type ProjectChildCategory,
  PROJECTS_WIDGET_DEFAULTS,
  type ProjectsWidgetSettings,
} from '@velko/records/project';
import { UserProjectsDetailComponent } from './user-projects-detail.component';
import { UserProjectsListComponent } from './user-projects-list.component';

const MODULES = Object.keys(PROJECT_MODULES) as (keyof typeof PROJECT_MODULES)[];

/** A sub category that was opened, in its project. */
interface Level {
  readonly project: Project;
  readonly category: ProjectChildCategory;
}

/** The applet's projects for its visitors: a list, one of them, the projects in its sub categories, and so on. */
@Component({
  selector: 'projects-widget',
  imports: [SafePipe, UserProjectsDetailComponent, UserProjectsListComponent, WidgetMenuComponent],
  templateUrl: './projects-widget.component.html',
})
export class ProjectsWidgetComponent {
  private readonly isLoggedIn = inject(AuthService).isLoggedIn;

  readonly applet = input<Applet>();
  readonly object = input<AppletObject>();
  readonly widget = input<AppletObjectWidget>();
  readonly style = input<string | null>();
  readonly isEditMode = input(false);

  protected readonly settings = computed((): ProjectsWidgetSettings => ({
    ...PROJECTS_WIDGET_DEFAULTS,
    ...readSettings(this.widget()?.settings),
  }));
  protected readonly types = computed(() =>
    MODULES.filter((flag) => this.settings()[flag]).map((flag) => PROJECT_MODULES[flag]),
  );

  /** Whose projects they are: what is open goes with the applet, and from one's own with the sign-in. */
  private readonly owner = computed(
    () => `${this.applet()?.appletGuid} ${this.settings().projectType === 'user' && this.isLoggedIn()}`,
  );
  /** The sub categories that lead to the list, the outermost first. */
  protected readonly levels = linkedSignal({ source: this.owner, computation: (): readonly Level[] => [] });
  protected readonly project = linkedSignal({
    source: this.owner,
    computation: (): Project | undefined => undefined,
  });
  protected readonly trail = computed(() =>
    this.levels().flatMap(({ project, category }) => [project.name, category.name]),
  );
  protected readonly header = computed(() => this.settings().header || 'user-projects-list.component.ts.Projects');

  protected readonly goBack = browserBack(
    () => 2 * this.levels().length + Number(!!this.project()),
    () => this.onBack(),
  );

  protected onCategory(project: Project, category: ProjectChildCategory): void {
    this.levels.update((levels) => [...levels, { project, category }]);
    this.project.set(undefined);
  }
  /** From a project to the list that it stands in, and from there to the project around it. */
  private onBack(): void {
    const around = this.levels().at(-1);
    if (this.project() || !around) return this.project.set(undefined);
    this.levels.update((levels) => levels.slice(0, -1));
    this.project.set(around.project);
  }
}
