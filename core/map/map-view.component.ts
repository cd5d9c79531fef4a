import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '../environment/environment';
import { loaded } from '../lists/loaded';
import { LoadingStateComponent } from '../lists/loading-state.component';
import { KitStyles } from '../styles/kit/kit-styles';
import type { LeafletMap } from './leaflet-map';
import type { MapMarker, Position } from './map-marker';

/**
 * A map with places. What is known of the chosen one stands inside, and shows as a card at the map's lower edge:
 * <map-view [markers]="markers()" [(chosen)]="chosen"><b>{{ club().name }}</b> …</map-view>
 */
@Component({
  selector: 'map-view',
  imports: [LoadingStateComponent, TranslatePipe],
  templateUrl: './map-view.component.html',
  styleUrl: './map-view.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class MapViewComponent {
  private readonly settings = inject(ENVIRONMENT).map;

  readonly markers = input.required<readonly MapMarker[]>();
  /** How close a single marker is seen; several are shown together. */
  readonly zoom = input<number>();
  /** The id of the chosen marker. */
  readonly chosen = model<MapMarker['id'] | undefined>();
  /** The map was pressed beside its markers. */
  readonly pressed = output<Position>();
  /** A marker was dragged. */
  readonly moved = output<Position>();

  protected readonly credit = this.settings.credit;
  protected readonly hasKinds = !!this.settings.tiles.satellite;
  protected readonly isSatellite = signal(false);
  protected readonly hasCard = computed(() => this.markers().some(({ id }) => id === this.chosen()));

  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  private readonly card = viewChild<ElementRef<HTMLElement>>('card');
  /** The map library is downloaded with the first map that shows. */
  protected readonly library = loaded(
    () => true,
    () => import('./leaflet-map').then((m) => m.LeafletMap),
  );
  protected readonly map = signal<LeafletMap | undefined>(undefined);

  constructor() {
    inject(KitStyles);
    effect(() => {
      const Library = this.library.value();
      if (Library) untracked(() => this.begin(Library));
    });
    effect(() => this.map()?.setTiles(this.settings.tiles[this.isSatellite() ? 'satellite' : 'roadmap']));
    effect(() => {
      this.map()?.show(this.markers(), this.zoom());
      untracked(() => this.map()?.choose(this.chosen()));
    });
    effect(() => this.map()?.choose(this.chosen()));
    effect(() => {
      const [id, card] = [this.chosen(), this.card()];
      if (id !== undefined && card) untracked(() => this.map()?.reveal(id, card.nativeElement.offsetHeight));
    });
    inject(DestroyRef).onDestroy(() => this.map()?.remove());
  }

  private begin(Library: typeof LeafletMap): void {
    const map = new Library(this.ground().nativeElement, this.settings.start, {
      chosen: (id) => this.chosen.set(id),
      pressed: (position) => {
        this.chosen.set(undefined);
        this.pressed.emit(position);
      },
      moved: (position) => this.moved.emit(position),
    });
    this.map.set(map);
  }
}
