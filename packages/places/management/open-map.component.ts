import { Component, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type Map, mapTypeOf, modeOf, type PlacesMode } from '@velko/records/map';
import { PlaceService } from '../shared/place.service';

/** Reads the map of the address for all screens below it, which inject this component. */
@Component({
  selector: 'open-map',
  imports: [LoadingStateComponent, RouterOutlet],
  template: `
    @if (stored.value()) {
      <!-- Others may have drawn or renamed meanwhile: the next screen begins with what is stored. -->
      <router-outlet (deactivate)="stored.reload()" />
    } @else {
      <loading-state text="open-map.component.html.Fetching map" [of]="stored" />
    }
  `,
})
export class OpenMapComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(PlaceService);

  /** From the address; "create" for a new map. */
  readonly mapGuid = input.required<string>();
  /** From the routes. */
  readonly pluginMode = input.required<PlacesMode>();
  protected readonly stored = opened(
    {
      url: () => this.area.url(),
      get: (guid) => this.service.getMap(guid),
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
  readonly isNew = this.stored.isNew;
  readonly url = this.stored.url;
  readonly refresh = this.stored.refresh;
  readonly isLoading = this.stored.isLoading;
  readonly map = this.stored.record;

  constructor() {
    breadCrumbs(() => {
      const map = this.stored.value();
      if (!map) return [];
      if (!this.isNew()) return [{ name: map.name, url: `${this.url()}/places` }];
      return [
        {
          name:
            this.pluginMode() === 'maps' ? 'map-detail.component.ts.New map' : 'map-detail.component.ts.New drawing',
        },
      ];
    });
  }

  /** What a save has stored. */
  take(saved: Partial<Map>): void {
    this.stored.value.update((map) => ({ ...map!, ...saved }));
  }

  /** In this applet, this project, and of this kind. */
  private isHere(map: Map): boolean {
    const scope = this.area.scope();
    const isOfApplet = map.appletGuid === this.area.applet().appletGuid;
    return isOfApplet && (!scope || map.systemTags === scope) && modeOf(map) === this.pluginMode();
  }
}
