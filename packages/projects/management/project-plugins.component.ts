import { Component, computed, inject, signal } from '@angular/core';
import { applyEach, FormField } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { required } from '@velko/core/forms/required';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import type { Saving } from '@velko/core/panes/saved-form';
import { newRow, savedRows } from '@velko/core/panes/saved-rows';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
import { type ProjectPlugin, type ProjectPluginDefinition, ProjectPluginType } from '@velko/records/project';
import { ProjectPluginService } from '../shared/project-plugin.service';
import { ProjectService } from '../shared/project.service';
import { ProjectDetailComponent } from './project-detail.component';

/** A plug-in as its fields hold it: all texts are there, if empty. */
type Row = ProjectPlugin & { readonly plugin: ProjectPluginDefinition; icon: string | null; description: string };
const rowOf = (plugin: ProjectPlugin): Row => ({
  ...plugin,
  plugin: plugin.plugin!,
  icon: plugin.icon || null,
  description: plugin.description ?? '',
});

/** What a project has of the catalogue, and what it calls each. */
@Component({
  selector: 'project-plugins',
  imports: [FormField, FormFieldComponent, IconPickerComponent, LoadingStateComponent, SavePaneComponent, SortPipe],
  templateUrl: './project-plugins.component.html',
  styleUrl: './project-plugins.component.css',
})
export class ProjectPluginsComponent {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(ProjectDetailComponent);
  private readonly projects = inject(ProjectService);
  private readonly service = inject(ProjectPluginService);

  protected readonly canSave = computed(() => this.area.hasPermission('create') && this.area.hasPermission('edit'));
  protected readonly catalogue = loaded(
    () => true,
    () => this.projects.getPlugins(),
    [],
  );
  protected readonly notes = ProjectPluginType.Notes;
  private readonly stored = computed(() => (this.detail.project.record().plugins ?? []).map(rowOf));
  protected readonly rows = savedRows<'projectPlugin', Row>({
    kind: 'projectPlugin',
    record: this.detail.projectGuid,
    stored: this.stored,
    content: ({ icon, name, description }) => ({ icon, name, description }),
    rules: (rows) => applyEach(rows, (row) => required(row.name)),
    add: async ({ projectPluginId: _id, ...row }) =>
      rowOf({ ...row, ...(await this.service.post({ ...row, plugin: null })), plugin: row.plugin }),
    change: (row) => this.service.put(row),
    remove: (row) => this.service.delete(row),
    read: async () => ((await this.projects.get(this.detail.projectGuid())).plugins ?? []).map(rowOf),
    success: 'project-plugins.component.ts.The plugins have been saved',
  });
  /** What was stored stands in the project's menu, also when the rest has failed. */
  protected readonly saving: Saving = {
    ...this.rows,
    save: async () => {
      await this.rows.save();
      this.detail.project.reload();
    },
  };
  /** The one whose fields are shown. */
  protected readonly opened = signal<ProjectPluginType | undefined>(undefined);

  protected placeOf({ type }: ProjectPluginDefinition): number {
    return this.rows.rows().findIndex(({ plugin }) => plugin.type === type);
  }
  protected onPress(plugin: ProjectPluginDefinition): void {
    if (this.placeOf(plugin) < 0) this.onPluginCheckboxChange(plugin, true);
    else this.opened.update((type) => (type === plugin.type ? undefined : plugin.type));
  }
  protected onPluginCheckboxChange(plugin: ProjectPluginDefinition, isChosen: boolean): void {
    const isIt = (row: Row) => row.plugin.type === plugin.type;
    this.opened.set(isChosen ? plugin.type : undefined);
    if (!isChosen) return this.rows.rows.update((rows) => rows.filter((row) => !isIt(row)));
    const { projectId } = this.detail.project.record();
    const { pluginId, name, icon } = plugin;
    const begun = { ...newRow('projectPlugin'), projectId, pluginId, plugin, name, icon, description: '' };
    this.rows.rows.update((rows) => [...rows, this.stored().find(isIt) ?? begun]);
  }
}
