import { Component, inject, signal } from '@angular/core';
import { ENVIRONMENT } from '../environment/environment';
import type { MapLine, MapMarker, Position } from '../map/map-marker';
import { MapViewComponent } from '../map/map-view.component';
import { PositionMapComponent } from '../map/position-map.component';

@Component({
  selector: 'kit-maps',
  imports: [MapViewComponent, PositionMapComponent],
  template: `
    <section class="pane mb-4">
      <div class="pane-body">
        <h3 class="fs-5 mb-4">The world: draw lines, press twice for a new place</h3>
        <map-view
          [markers]="markers()"
          [lines]="lines()"
          [ownPosition]="own"
          [hasFullscreen]="true"
          [hasStreetView]="true"
          [canDraw]="true"
          [canAdd]="true"
          [(chosen)]="chosen"
          (added)="add($event)"
          (drawn)="draw($event)"
          (linePressed)="drop($event)"
        >
          <h3>Place {{ chosen() }}</h3>
          What is known of it
        </map-view>
      </div>
    </section>
    <section class="pane mb-4">
      <div class="pane-body">
        <h3 class="fs-5 mb-4">A place on a picture</h3>
        <position-map color="#7a3fa6" icon="fa-anchor" [picture]="picture" [(position)]="position" />
        <p class="mt-3 mb-0">{{ position().latitude }}, {{ position().longitude }}</p>
      </div>
    </section>
  `,
})
export class KitMapsComponent {
  protected readonly picture = `${inject(ENVIRONMENT).apiEndpoint}pictures/cafe-moorings.svg`;
  protected readonly own: Position = { latitude: 58.3515, longitude: 11.2225 };
  protected readonly chosen = signal<MapMarker['id'] | undefined>(undefined);
  protected readonly position = signal<Position>({ latitude: 0, longitude: 0 });
  protected readonly markers = signal<readonly MapMarker[]>([
    { id: 1, name: 'Bathing', icon: 'fa-life-ring', color: '#1f6fb5', latitude: 58.3505, longitude: 11.2285 },
    { id: 2, name: 'Playground', icon: 'fa-child', color: '#d9480f', latitude: 58.3535, longitude: 11.224 },
    { id: 3, name: 'Light', icon: 'fa-sun-o', color: '#ffd43b', latitude: 58.3545, longitude: 11.2275 },
  ]);
  protected readonly lines = signal<readonly MapLine[]>([]);

  protected add(position: Position): void {
    this.markers.update((all) => [
      ...all,
      { ...position, id: all.length + 1, name: 'New', icon: 'fa-map-marker', color: 'red' },
    ]);
  }
  protected draw(points: readonly Position[]): void {
    this.lines.update((lines) => [...lines, { id: lines.length, color: '#8a4f00', points, isButton: true }]);
  }
  protected drop(id: MapLine['id']): void {
    this.lines.update((lines) => lines.filter((line) => line.id !== id));
  }
}
