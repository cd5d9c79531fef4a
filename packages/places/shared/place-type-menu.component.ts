import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterDropComponent } from '@velko/core/lists/filter-drop.component';
import { toggled } from '@velko/core/lists/toggled';
import type { Place, PlacesMode, PlaceType, Polyline } from '@velko/records/map';
import { getMapMarker, getMapMarkerColor } from './markers';
import { hasStandardPlaceType, type HiddenTypes, STANDARD, type TypeId } from './type-filter';

/**
 * Switches the types of places on and off, beside a search box:
 * <place-type-menu listTools [mode]="…" [types]="…" [places]="…" [lines]="…" [(hidden)]="hidden" />
 */
@Component({
  selector: 'place-type-menu',
  imports: [FilterDropComponent, TranslatePipe],
  template: `
    <filter-drop text="place-type-menu.component.html.Types of places" [isActive]="hidden().size > 0">
      @for (entry of entries(); track entry.id) {
        <label class="dropdown-item" [style.--mark]="entry.color">
          <i class="fa" [class]="entry.icon"></i>
          {{ entry.name | translate }}
          <input type="checkbox" class="sr-only" [checked]="!hidden().has(entry.id)" (change)="onToggle(entry.id)" />
          <span class="mark">
            @if (!hidden().has(entry.id)) {
              <i class="fa fa-check"></i>
            }
          </span>
        </label>
      }
      @if (!types().length) {
        <p class="empty-data">{{ 'places-widget.component.html.No place types found' | translate }}</p>
      }
    </filter-drop>
  `,
  styleUrl: './place-type-menu.component.css',
})
export class PlaceTypeMenuComponent {
  readonly mode = input.required<PlacesMode>();
  readonly types = input.required<readonly PlaceType[]>();
  /** All of the map: they tell whether anything is of no type. */
  readonly places = input.required<readonly Place[]>();
  readonly lines = input.required<readonly Polyline[]>();
  readonly hidden = model.required<HiddenTypes>();

  protected readonly entries = computed(() => {
    const entryOf = (type?: PlaceType) => ({
      id: (type?.placeTypeId ?? STANDARD) as TypeId,
      name: type?.name ?? 'places-widget.component.html.Standard',
      icon: getMapMarker(type, this.mode()),
      color: getMapMarkerColor(type),
    });
    const hasStandard = hasStandardPlaceType(this.places(), this.lines(), this.types());
    return [...this.types().map(entryOf), ...(hasStandard ? [entryOf()] : [])];
  });

  protected onToggle(id: TypeId): void {
    this.hidden.update((hidden) => toggled(hidden, id));
  }
}
