import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openSegment } from '@velko/core/panes/open-segment';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';

const PROJECT_TYPES = {
  path: 'projecttypes',
  name: 'projects-settings.component.html.Project types',
  icon: 'fa-bookmark',
};

/** What holds for all projects of an applet. */
@Component({
  selector: 'projects-settings',
  imports: [RouterOutlet, TabFrameComponent],
  template: `<tab-frame isOneStep [tabs]="tabs" [url]="url()" [active]="active()"><router-outlet /></tab-frame>`,
})
export class ProjectsSettingsComponent {
  private readonly area = inject(AppletArea);
  protected readonly tabs = [PROJECT_TYPES];
  protected readonly url = () => `${this.area.url()}/settings`;
  protected readonly active = openSegment(this.url);

  constructor() {
    breadCrumbs(() => [
      { name: 'projects-settings.component.ts.Settings', url: this.url() },
      { name: 'projects-list.component.ts.Project types', url: `${this.url()}/projecttypes` },
    ]);
  }
}
