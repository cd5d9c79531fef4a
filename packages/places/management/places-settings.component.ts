import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { OpenMapComponent } from './open-map.component';

const PROPERTIES = { path: 'properties', name: 'places-settings.component.html.Properties', icon: 'fa-bars' };
const TYPES = { path: 'place-types', name: 'places-settings.component.html.Place types', icon: 'fa-bookmark' };

/** What a map is like, and which types of places it has. */
@Component({
  selector: 'places-settings',
  imports: [RouterOutlet, TabFrameComponent],
  template: `<tab-frame [tabs]="tabs()" [url]="url()" [active]="active()"><router-outlet /></tab-frame>`,
})
export class PlacesSettingsComponent {
  private readonly map = inject(OpenMapComponent).map;

  readonly url = computed(() => `${this.map.url()}/settings`);
  protected readonly active = openSegment(this.url);
  protected readonly tabs = computed(() => (this.map.isNew() ? [PROPERTIES] : [PROPERTIES, TYPES]));

  constructor() {
    breadCrumbs(() => {
      if (this.map.isNew()) return [];
      const settings = { name: 'places-settings.component.ts.Settings', url: `${this.url()}/properties` };
      return [settings, ...tabCrumb([TYPES], this.active(), this.url())];
    });
  }
}
