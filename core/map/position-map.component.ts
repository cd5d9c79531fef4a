import { Component, computed, input, model } from '@angular/core';
import { type MapMarker, type Position } from './map-marker';
import { MapViewComponent } from './map-view.component';

/** Where something lies: its marker is dragged there, or the map pressed. <position-map [(position)]="position" /> */
@Component({
  selector: 'position-map',
  imports: [MapViewComponent],
  template: `
    <map-view
      [markers]="markers()"
      [picture]="picture()"
      [zoom]="zoom()"
      [hasCards]="false"
      [hasFullscreen]="true"
      (pressed)="set($event)"
      (moved)="set($event)"
    />
  `,
})
export class PositionMapComponent {
  readonly position = model<Position | null>(null);
  readonly name = input('');
  readonly icon = input('fa-map-marker');
  readonly color = input<string>();
  /** How close the place is seen at first. */
  readonly zoom = input<number>();
  /** It lies on a picture, which it can't leave: see map-view. */
  readonly picture = input<string | null>();
  readonly disabled = input(false);

  protected readonly markers = computed((): MapMarker[] => {
    const position = this.position();
    if (!position) return [];
    const [name, icon, color, isMovable] = [this.name(), this.icon(), this.color(), !this.disabled()];
    return [{ ...position, id: 'position', name, icon, color, isMovable }];
  });

  protected set(position: Position): void {
    if (!this.disabled()) this.position.set(position);
  }
}
