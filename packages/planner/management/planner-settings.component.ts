import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openSegment } from '@velko/core/panes/open-segment';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';

const RESOURCE_TYPES = {
  path: 'resource-types',
  name: 'planner-settings.component.html.Resource types',
  icon: 'fa-bookmark',
};

/** What holds for all resources of an applet. */
@Component({
  selector: 'planner-settings',
  imports: [RouterOutlet, TabFrameComponent],
  template: `<tab-frame isOneStep [tabs]="tabs" [url]="url()" [active]="active()"><router-outlet /></tab-frame>`,
})
export class PlannerSettingsComponent {
  private readonly area = inject(AppletArea);
  protected readonly tabs = [RESOURCE_TYPES];
  protected readonly url = () => `${this.area.url()}/settings`;
  protected readonly active = openSegment(this.url);

  constructor() {
    breadCrumbs(() => [
      { name: 'planner-settings.component.ts.Settings', url: this.url() },
      { name: RESOURCE_TYPES.name, url: `${this.url()}/resource-types` },
    ]);
  }
}
