import { Component, computed, input, model } from '@angular/core';
import { type MapMarker, type Position } from './map-marker';
import { MapViewComponent } from './map-view.component';

/** Where something lies: its marker is dragged there, or the map pressed. <position-map [(position)]="position" /> */
@Component({
  selector: 'position-map',
  imports: [MapViewComponent],
  template: `<map-view [markers]="markers()" (pressed)="set($event)" (moved)="set($event)" />`,
})
export class PositionMapComponent {
  readonly position = model<Position | null>(null);
  readonly name = input('');
  readonly icon = input('fa-map-marker');
  readonly disabled = input(false);

  protected readonly markers = computed((): MapMarker[] => {
    const position = this.position();
    if (!position) return [];
    return [{ ...position, id: 'position', name: this.name(), icon: this.icon(), isMovable: !this.disabled() }];
  });

  protected set(position: Position): void {
    if (!this.disabled()) this.position.set(position);
  }
}
