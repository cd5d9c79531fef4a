import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  inject,
  input,
  inputBinding,
  linkedSignal,
  model,
  outputBinding,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { isOnMap, type MapMarker } from '@velko/core/map/map-marker';
import { MapViewComponent } from '@velko/core/map/map-view.component';
import { ownPosition } from '@velko/core/map/own-position';
import { PositionButtonComponent } from '@velko/core/map/position-button.component';
import { OutsideTextDirective } from '@velko/core/markup/outside-text.directive';
import { PlainTextPipe } from '@velko/core/markup/plain-text.pipe';
import { UnsavedWorkService, type Work } from '@velko/core/panes/unsaved-work.service';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { browserBack } from '@velko/core/widgets/browser-back';
import { LateComponent } from '@velko/core/widgets/late.component';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import { type Map as MapRecord, MapType, mapTypeOf, modeOf, type Place, type PlacesMode } from '@velko/records/map';
import { typedMarkup } from '@velko/records/typed-markup';
import { displayDistance, distanceBetween, middleOf } from '../shared/distance';
import { mapPlaces } from '../shared/map-places';
import { MapService } from '../shared/map.service';
import { getMapMarker, getMapMarkerColor } from '../shared/markers';
import { newPlace } from '../shared/new-place';
import { PlaceTypeMenuComponent } from '../shared/place-type-menu.component';
import { shown, typeIdOf } from '../shared/type-filter';
import { WidgetMapsListComponent } from './widget-maps-list.component';

const VIEWS: readonly ListViewMode[] = ['map', 'cards', 'rows'];
/** On a phone a place's page opens in the app, under a bar in these colours. */
const BAR = { secondaryColor: '#000', secondaryTextColor: '#FFFF' };
/** How far around a drawing one may wander: the card at the map's edge must not cover what lies at the drawing's. */
const ROOM = 56;

/**
 * A map or drawing of the applet with its places, the nearest first for whoever shares their position. Another screen may
 * embed it, and bind the map that is open: <places-widget [applet] [showAllMaps]="true" [(map)]="map" …>
 */
@Component({
  selector: 'places-widget',
  imports: [
    ListFrameComponent,
    LateComponent,
    ListItemComponent,
    LoadingStateComponent,
    MapViewComponent,
    NgTemplateOutlet,
    OutsideLinkDirective,
    OutsideTextDirective,
    PlaceTypeMenuComponent,
    PlainTextPipe,
    PositionButtonComponent,
    SafePipe,
    TranslatePipe,
    WidgetMapsListComponent,
    WidgetMenuComponent,
  ],
  templateUrl: './places-widget.component.html',
  styleUrl: './places-widget.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class PlacesWidgetComponent {
  private readonly appUrl = inject(ENVIRONMENT).appUrl;
  private readonly service = inject(MapService);
  private readonly unsavedWork = inject(UnsavedWorkService);

  readonly applet = input<Applet>();
  readonly style = input<string | null>();
  readonly widgetMode = input<PlacesMode>();
  readonly mapName = input<string | null>();
  /** Without a map the visitor chooses one. */
  readonly showAllMaps = input(false);
  /** The one that was chosen; null once it is left. */
  readonly map = model<MapRecord | null>();
  readonly showMenu = input(true);
  /** The guid of the project whose maps they are. */
  readonly systemTags = input<string | null>();
  readonly viewMode = input<ListViewMode>('map');
  readonly defaultMapType = input('roadmap');
  readonly enableStreetView = input(true);
  readonly enableTrackUserPosition = input(false);
  readonly enableFullscreen = input(true);
  /** Stands in the empty search field. */
  readonly searchText = input<string | null>();
  readonly allowCreatePlace = input(false);
  readonly allowEditPlace = input(false);

  protected readonly opened = loaded(
    () => {
      const map = this.map();
      if (map) return map.mapGuid;
      const [appletGuid, name] = [this.applet()?.appletGuid, this.mapName()];
      return appletGuid && name && map === undefined ? `${appletGuid} ${name}` : undefined;
    },
    () => {
      const map = this.map();
      return map
        ? this.service.get(map.mapGuid)
        : this.service.getMapByName(this.applet()!.appletGuid, this.mapName()!);
    },
  );
  /** What kind of map is open; those to choose from are of the widget's own kind. */
  protected readonly mode = computed(() => modeOf(this.opened.value() ?? { mapType: this.mapType() }));
  protected readonly mapType = computed(() => mapTypeOf(this.widgetMode() ?? 'maps'));

  protected readonly own = ownPosition();
  protected readonly places = mapPlaces(this.opened.value, { viewMode: this.viewMode });
  protected readonly views = VIEWS;
  protected readonly bar = BAR;
  protected readonly room = ROOM;
  protected readonly picture = computed(() => {
    const map = this.opened.value();
    return map?.mapType === MapType.Drawing ? map.customMapFilePath : undefined;
  });
  protected readonly area = computed(() => [...this.places.area(), ...[this.own.position() ?? []].flat()]);
  /** In kilometres, by the places' ids. */
  private readonly distances = computed(() => {
    const own = this.own.position();
    const places = this.places.places().filter(isOnMap);
    return new Map(own && places.map((place) => [place.placeId, distanceBetween(own, place)]));
  });
  private readonly nearestFirst = computed(() => {
    const distances = this.distances();
    const distanceOf = ({ placeId }: Place) => distances.get(placeId) ?? Number.MAX_VALUE;
    const [shown, open] = [this.places.shown(), this.openPlace()];
    // What is being typed about a place mustn't vanish with it when its visitor searches for another.
    const places = open && !shown.includes(open) ? [open, ...shown] : shown;
    return places.toSorted((a, b) => distanceOf(a) - distanceOf(b));
  });
  protected readonly listed = inParts(this.nearestFirst, this.places.viewMode);
  /** The place that is open stays, whatever is searched for. */
  protected readonly list = {
    ...this.places,
    hasNoHit: computed(() => this.places.hasNoHit() && !this.openPlace()),
  };

  private readonly mapGuid = computed(() => this.opened.value()?.mapGuid);
  protected readonly chosen = linkedSignal({
    source: this.mapGuid,
    computation: (): MapMarker['id'] | undefined => undefined,
  });
  protected readonly chosenPlace = computed(() =>
    this.places.places().find(({ placeId }) => placeId === this.chosen()),
  );
  /** The id of the place that is being changed, below its line; 0 is a new one, which takes the map's place. */
  protected readonly edited = linkedSignal({ source: this.mapGuid, computation: (): number | undefined => undefined });
  /** What else was being typed on the page when it was opened. */
  private readonly begun = signal<readonly Work[]>([]);
  protected readonly isAdding = computed(() => this.edited() === 0);
  private readonly openPlace = computed(() => this.places.places().find(({ placeId }) => placeId === this.edited()));
  private readonly editedPlace = computed(() => (this.isAdding() ? newPlace(this.opened.value()!) : this.openPlace()));
  private readonly mapView = viewChild(MapViewComponent);
  private readonly lookedAt = computed(() =>
    this.isAdding() ? untracked(() => this.mapView()?.getMiddle() ?? middleOf(this.area())) : undefined,
  );
  /** Most visitors never need it. */
  protected readonly editor = {
    load: () => import('./widget-place-editor.component').then((m) => m.WidgetPlaceEditorComponent),
    bindings: [
      inputBinding('map', this.opened.value),
      inputBinding('types', this.places.types),
      inputBinding('place', this.editedPlace),
      inputBinding('lookedAt', this.lookedAt),
      inputBinding('usesDevice', this.enableTrackUserPosition),
      inputBinding('ownPosition', this.own.position),
      outputBinding<Place>('saved', (place) => this.onSaved(place)),
      outputBinding('cancelled', () => this.edited.set(undefined)),
    ],
  };

  constructor() {
    browserBack(
      () => Number(!!this.map()) + Number(this.isAdding()),
      () => this.onBack(),
    );
  }

  /** From the new place to its map, and from there to the others. */
  protected onBack(): void {
    if (this.isAdding()) this.edited.set(undefined);
    else this.map.set(null);
  }
  /** Opens a place, 0 for a new one, or closes it. What was typed about the one before would go with its editor. */
  protected async onEdit(placeId: number): Promise<void> {
    if (this.edited() !== undefined && !(await this.unsavedWork.mayCloseSince(this.begun()))) return;
    this.begun.set(this.unsavedWork.begun());
    this.edited.update((id) => (placeId && id === placeId ? undefined : placeId));
  }
  protected onSaved(place: Place): void {
    if (this.isAdding()) this.edited.set(undefined);
    this.places.hidden.update((hidden) => shown(hidden, typeIdOf(place)));
    this.places.reload();
  }
  protected iconOf({ placeType }: Place): string {
    return getMapMarker(placeType, this.mode());
  }
  protected colorOf({ placeType }: Place): string {
    return getMapMarkerColor(placeType);
  }
  protected distanceTo({ placeId }: Place): string | undefined {
    const distance = this.distances().get(placeId);
    return distance === undefined ? undefined : displayDistance(distance);
  }
  /** The page that tells more about a place. */
  protected pageOf({ targetAppletObjectUrl: url }: Place): string | undefined {
    return url ? this.appUrl + [this.applet()!.url, url].map(encodeURIComponent).join('/') : undefined;
  }
  protected textOf({ description }: Place): string {
    return typedMarkup(description);
  }
}
