import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { opened } from '@velko/core/panes/opened';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { Project, ProjectChildCategory } from '@velko/records/project';
import { ProjectService } from '../shared/project.service';

const PROPERTIES = { path: 'properties', name: 'project-detail.component.html.Properties', icon: 'fa-bars' };
const SETTINGS = {
  name: 'project-detail.component.html.Settings',
  icon: 'fa-cogs',
  tabs: [
    { path: 'plugins', name: 'project-detail.component.html.Plugins', icon: 'fa-puzzle-piece' },
    { path: 'childcategories', name: 'project-detail.component.html.Sub categories', icon: 'fa-sitemap' },
  ],
};

/** The sub category that an address names: the open project's own, or none. */
export function childCategory({ projectChildCategories }: Project, guid: string): ProjectChildCategory {
  const category = projectChildCategories?.find(({ projectChildCategoryGuid }) => projectChildCategoryGuid === guid);
  if (!category) throw new Error('project-child-category-detail.component.ts.There is no such sub category');
  return category;
}

/** One project, project type or child project, read once for its screens, which inject this component. */
@Component({
  selector: 'project-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame isOneStep [tabs]="tabs()" [url]="project.url()" [active]="active()" [back]="back()">
      @if (project.value()) {
        <router-outlet />
      } @else {
        <loading-state text="projects-list.component.html.Fetching projects" [of]="project" />
      }
    </tab-frame>
  `,
})
export class ProjectDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(ProjectService);

  /** From the address: the project's guid, behind those of the projects and sub categories that it stands in. */
  readonly projectPath = input.required<string>();
  /** From the routes. */
  readonly projectMode = input<'projecttypes'>();

  /** "create" for a new project. */
  readonly projectGuid = computed(() => this.projectPath().split('/').at(-1)!);
  private readonly isChild = computed(() => this.projectPath().includes('/'));
  private readonly isType = computed(() => !!this.projectMode() && !this.isChild());
  private readonly listUrl = computed(() => {
    const start = this.area.url() + (this.projectMode() ? '/settings/projecttypes' : '');
    return [start, ...this.projectPath().split('/').slice(0, -1)].join('/');
  });
  readonly project = opened({ url: this.listUrl, get: (guid) => this.read(guid) }, this.projectGuid, () =>
    this.begin(),
  );

  /** The trail leads back to the top level alone. */
  protected readonly back = computed(() => {
    if (this.isType()) return { url: this.listUrl(), name: 'projects-settings.component.html.Project types' };
    return this.isChild() ? { url: this.listUrl(), name: 'project-detail.component.html.Back' } : undefined;
  });
  private readonly contents = computed((): Tab[] => {
    const { plugins = [], projectChildCategories = [] } = this.project.value() ?? {};
    return [
      ...sortBy(projectChildCategories, 'name').map(({ projectChildCategoryGuid, name, icon }) => ({
        path: `children/${projectChildCategoryGuid}`,
        name,
        icon,
      })),
      ...plugins
        .toSorted((a, b) => a.plugin!.type - b.plugin!.type)
        .map(({ plugin, name, icon }) => ({ path: plugin!.address, name, icon: icon ?? '' })),
    ];
  });
  protected readonly tabs = computed(() => {
    if (this.project.isNew()) return [PROPERTIES];
    return this.project.value() ? [...this.contents(), PROPERTIES, SETTINGS] : [];
  });
  private readonly segment = openSegment(this.project.url);
  private readonly category = openSegment(() => `${this.project.url()}/children`);
  protected readonly active = computed(() =>
    this.segment() === 'children' ? `children/${this.category()}` : this.segment(),
  );

  constructor() {
    breadCrumbs(() => {
      const project = this.project.value();
      if (!project) return [];
      const url = this.project.url();
      const settings = { name: 'projects-settings.component.ts.Settings', url: `${this.area.url()}/settings` };
      const types = { name: 'projects-list.component.ts.Project types', url: `${settings.url}/projecttypes` };
      const own = this.project.isNew()
        ? {
            name: this.isType()
              ? 'project-properties.component.ts.New project type'
              : 'project-properties.component.ts.New project',
          }
        : { name: project.name, url };
      const all = [...this.contents(), PROPERTIES, ...SETTINGS.tabs];
      return [...(this.projectMode() ? [settings, types] : []), own, ...tabCrumb(all, this.active(), url)];
    });
  }

  private async read(guid: string): Promise<Project> {
    const project = await this.service.get(guid);
    if (project.appletGuid !== this.area.applet().appletGuid)
      throw new Error('project-detail.component.ts.There is no such project');
    return project;
  }
  private async begin(): Promise<Project> {
    const [parentGuid, , categoryGuid] = this.projectPath().split('/').slice(-4);
    const category = this.isChild() ? childCategory(await this.read(parentGuid!), categoryGuid!) : undefined;
    return {
      projectId: 0,
      projectGuid: '',
      appletGuid: this.area.applet().appletGuid,
      name: '',
      icon: 'fa-cubes',
      isPublic: false,
      isProjectType: this.isType(),
      projectChildCategoryId: category?.projectChildCategoryId ?? null,
    };
  }
}
