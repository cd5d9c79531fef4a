import { Component, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type Map, mapTypeOf, modeOf, type PlacesMode } from '@velko/records/map';
import { MapService } from '../shared/map.service';

/** Reads the map of the address for all screens below it, which inject this component. */
@Component({
  selector: 'open-map',
  imports: [LoadingStateComponent, RouterOutlet],
  template: `
    @if (map.value()) {
      <!-- Others may have drawn or renamed meanwhile: the next screen begins with what is stored. -->
      <router-outlet (deactivate)="map.reload()" />
    } @else {
      <loading-state text="open-map.component.html.Fetching map" [of]="map" />
    }
  `,
})
export class OpenMapComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(MapService);

  /** From the address; "create" for a new map. */
  readonly mapGuid = input.required<string>();
  /** From the routes. */
  readonly pluginMode = input.required<PlacesMode>();
  readonly map = opened(
    {
      url: () => this.area.url(),
      get: (guid) => this.service.get(guid),
      holds: (map) => this.isHere(map),
      missingText: 'open-map.component.ts.There is no such map',
    },
    this.mapGuid,
    (): Map => {
      const { appletGuid } = this.area.applet();
      const systemTags = this.area.scope() ?? null;
      return { mapId: 0, mapGuid: '', appletGuid, name: '', mapType: mapTypeOf(this.pluginMode()), systemTags };
    },
  );

  constructor() {
    breadCrumbs(() => {
      const map = this.map.value();
      if (!map) return [];
      if (!this.map.isNew()) return [{ name: map.name, url: `${this.map.url()}/places` }];
      const isMap = this.pluginMode() === 'maps';
      return [{ name: isMap ? 'map-detail.component.ts.New map' : 'map-detail.component.ts.New drawing' }];
    });
  }

  /** In this applet, this project, and of this kind. */
  private isHere(map: Map): boolean {
    const scope = this.area.scope();
    const isOfApplet = map.appletGuid === this.area.applet().appletGuid;
    return isOfApplet && (!scope || map.systemTags === scope) && modeOf(map) === this.pluginMode();
  }
}
