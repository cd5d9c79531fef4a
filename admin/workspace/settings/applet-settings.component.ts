import { Component, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { SettingsGeneralComponent } from './settings-general.component';
import { SettingsPluginsComponent } from './settings-plugins.component';

/** The applet's settings, and the plug-ins that make its features. */
@Component({
  selector: 'applet-settings',
  imports: [SettingsGeneralComponent, SettingsPluginsComponent, TabFrameComponent],
  template: `
    <tab-frame [tabs]="tabs" [url]="area.url()" [active]="property()">
      @switch (property()) {
        @case ('general') {
          <settings-general />
        }
        @case ('plugins') {
          <settings-plugins />
        }
      }
    </tab-frame>
  `,
})
export class AppletSettingsComponent {
  protected readonly area = inject(AppletArea);
  /** From the address. */
  readonly property = input.required<string>();

  protected readonly tabs: readonly Tab[] = [
    { path: 'general', name: 'applet-settings.component.ts.General', icon: 'fa-list' },
    { path: 'plugins', name: 'applet-settings.component.ts.Plugins', icon: 'fa-puzzle-piece' },
  ];
}
