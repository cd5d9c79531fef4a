import { DatePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import type { Plugin } from '@velko/records/plugin';
import { PluginDialogComponent } from './plugin-dialog.component';
import { PluginInstaller } from './plugin-installer';

/** All plug-ins there are: those that the applet has, and the others. Each one brings a feature. */
@Component({
  selector: 'settings-plugins',
  imports: [
    DatePipe,
    ListFrameComponent,
    ListItemComponent,
    NgbDropdown,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
    TranslatePipe,
  ],
  templateUrl: './settings-plugins.component.html',
  styleUrl: './settings-plugins.component.css',
  providers: [PluginInstaller],
})
export class SettingsPluginsComponent {
  private readonly dialogs = inject(DialogService);
  protected readonly installer = inject(PluginInstaller);

  protected readonly viewMode = signal<ListViewMode>('cards');
  protected readonly plugins = loaded(
    () => true,
    () => this.installer.getPlugins(),
    [],
  );
  protected readonly groups = computed(() => {
    const all = sortBy(this.plugins.value(), 'name');
    const isInstalled = (plugin: Plugin) => !!this.installer.find(plugin);
    return [
      {
        title: 'applet-settings.component.html.Installed plugins',
        action: 'applet-settings.component.html.Uninstall',
        isInstalled: true,
        plugins: all.filter(isInstalled),
      },
      {
        title: 'applet-settings.component.html.New plugins',
        action: 'applet-settings.component.html.Install',
        isInstalled: false,
        plugins: all.filter((plugin) => !isInstalled(plugin)),
      },
    ];
  });

  protected async onSelectPlugin(plugin: Plugin): Promise<void> {
    await this.dialogs.show(PluginDialogComponent, (dialog) => dialog.shown.set({ plugin, installer: this.installer }));
  }
}
