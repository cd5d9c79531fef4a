import { Component, computed, inject, input, linkedSignal, output, signal, ViewEncapsulation } from '@angular/core';
import { NgbDropdownItem } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { RowMenuComponent } from '@velko/core/lists/row-menu.component';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { browserBack } from '@velko/core/widgets/browser-back';
import { KeptPaneDirective } from '@velko/core/widgets/kept-pane.directive';
import { LateComponent } from '@velko/core/widgets/late.component';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import type { Project, ProjectChildCategory, ProjectPluginType } from '@velko/records/project';
import { type ProjectPane, projectPanes } from './project-panes';

/** One project: its sub categories and plug-ins, and the one that is open. */
@Component({
  selector: 'user-projects-detail',
  imports: [KeptPaneDirective, LateComponent, NgbDropdownItem, RowMenuComponent, TranslatePipe, WidgetMenuComponent],
  templateUrl: './user-projects-detail.component.html',
  styleUrl: './user-projects-detail.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class UserProjectsDetailComponent {
  private readonly unsavedWork = inject(UnsavedWorkService);
  private readonly begun = this.unsavedWork.begun();

  readonly applet = input.required<Applet>();
  readonly object = input<AppletObject>();
  readonly project = input.required<Project>();
  /** What of it is shown at all. */
  readonly types = input.required<readonly ProjectPluginType[]>();
  /** The names on the way to it. */
  readonly trail = input.required<readonly string[]>();
  readonly onChildProjectCategorySelected = output<ProjectChildCategory>();
  readonly onBack = output<void>();

  private readonly panes = projectPanes({
    applet: this.applet,
    object: this.object,
    projectGuid: () => this.project().projectGuid,
  });
  private readonly plugins = computed(() =>
    sortBy(this.project().plugins ?? [], 'plugin.type').filter(
      ({ plugin }) => plugin && this.types().includes(plugin.type),
    ),
  );
  private readonly chosen = signal<ProjectPluginType | undefined>(undefined);
  protected readonly openPane = computed(() => {
    const isThere = this.plugins().some(({ plugin }) => plugin!.type === this.chosen());
    return isThere ? this.panes.find(({ type }) => type === this.chosen()) : undefined;
  });
  /** A pane is made when it is first opened, and stays as it was left. */
  protected readonly keptPanes = linkedSignal<ProjectPane | undefined, readonly ProjectPane[]>({
    source: this.openPane,
    computation: (open, before) => this.panes.filter((pane) => pane === open || before?.value.includes(pane)),
  });

  /** In the menu and on the dashboard. */
  protected readonly parts = computed(() => [
    ...sortBy(this.project().projectChildCategories ?? [], 'name').map((category) => ({
      ...{ icon: category.icon, name: category.name },
      open: () => this.onCategory(category),
    })),
    ...this.plugins().map(({ icon, name, plugin }) => ({ icon, name, open: () => this.chosen.set(plugin!.type) })),
  ]);
  protected readonly crumbs = computed(() => {
    const pane = this.openPane();
    const label = pane?.label ?? 'user-projects-detail.component.html.Dashboard';
    return [...this.trail(), this.project().name, label, pane?.record?.()?.name ?? []].flat();
  });

  constructor() {
    browserBack(
      () => Number(!!this.openPane()),
      () => this.onDashboard(),
      { keepsWork: true },
    );
  }

  protected onDashboard(): void {
    this.chosen.set(undefined);
  }
  /** The panes go with the project, and what was typed in them. */
  private async onCategory(category: ProjectChildCategory): Promise<void> {
    if (await this.unsavedWork.mayCloseSince(this.begun)) this.onChildProjectCategorySelected.emit(category);
  }
}
