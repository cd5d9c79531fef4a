import { Component, computed, input, linkedSignal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { isOnMap, type Position } from '@velko/core/map/map-marker';
import { PositionMapComponent } from '@velko/core/map/position-map.component';
import type { SavedForm } from '@velko/core/panes/saved-form';
import { type Map, MapType, modeOf, type PlaceType } from '@velko/records/map';
import { getMapMarker, getMapMarkerColor } from './markers';
import { NO_TYPE, type PlaceValues } from './place-form';

/** The place and the streets around it. */
const NEAR = 14;

/** The fields of a `placeForm`, with its map. Further fields are its content, and with `placeEnd` what stands below the map. */
@Component({
  selector: 'place-fields',
  imports: [
    FormField,
    FormFieldComponent,
    NumberControlComponent,
    PositionMapComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './place-fields.component.html',
  styleUrl: './place-fields.component.css',
})
export class PlaceFieldsComponent {
  readonly form = input.required<Pick<SavedForm<PlaceValues>, 'fields'>>();
  /** What can be chosen. */
  readonly types = input.required<readonly PlaceType[]>();
  readonly map = input.required<Map>();
  /** How close the place is seen at first. */
  readonly zoom = input<number>();
  readonly disabled = input(false);

  protected readonly closeness = linkedSignal(this.zoom);
  protected readonly isDrawing = computed(() => this.map().mapType === MapType.Drawing);
  private readonly type = computed(() => {
    const id = this.form().fields.placeTypeId().value();
    return this.types().find(({ placeTypeId }) => placeTypeId === id);
  });
  protected readonly icon = computed(() => getMapMarker(this.type(), modeOf(this.map())));
  protected readonly color = computed(() => getMapMarkerColor(this.type()));
  protected readonly typeItems = computed(() => [
    // Meant to be called so in every language.
    { id: NO_TYPE, text: 'Standard', icon: getMapMarker(null, modeOf(this.map())) },
    ...this.types().map((type) => ({
      id: type.placeTypeId,
      text: type.name,
      icon: getMapMarker(type, modeOf(this.map())),
    })),
  ]);
  /** The map keeps the last whole position while a coordinate is being typed. */
  protected readonly position = linkedSignal<Position, Position | null>({
    source: () => {
      const { latitude, longitude } = this.form().fields;
      return { latitude: latitude().value(), longitude: longitude().value() };
    },
    computation: (now, before) => (isOnMap(now) ? now : (before?.value ?? null)),
  });

  /** Puts the place there, and shows it from near. */
  bringTo(position: Position): void {
    this.onPosition(position);
    this.closeness.set(NEAR);
  }

  protected onPosition(position: Position | null): void {
    if (!position) return;
    const { latitude, longitude } = this.form().fields;
    latitude().value.set(position.latitude);
    longitude().value.set(position.longitude);
  }
}
