import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT, hasMapKinds } from '../environment/environment';
import { inTurn } from '../lists/in-turn';
import { loaded } from '../lists/loaded';
import { LoadingStateComponent } from '../lists/loading-state.component';
import { NativeShellService } from '../phone/native-shell.service';
import { KitStyles } from '../styles/kit/kit-styles';
import type { LeafletMap } from './leaflet-map';
import { isOnMap, type MapLine, type MapMarker, type Position } from './map-marker';
import { loadPicture } from './map-picture';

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
  host: {
    '[style.--shape]': 'shape()',
    '(fullscreenchange)': 'isFullscreen.set(isOnScreen())',
    '(keydown.escape)': 'onEscape()',
  },
})
export class MapViewComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly shell = inject(NativeShellService);
  private readonly settings = inject(ENVIRONMENT).map;

  readonly markers = input.required<readonly MapMarker[]>();
  readonly lines = input<readonly MapLine[]>([]);
  /** How close a single marker is seen; several are shown together. */
  readonly zoom = input<number>();
  /** What the map shows at first, whatever its markers are; else it brings them all into view, and others when they come. */
  readonly area = input<readonly Position[]>();
  /** The address of a picture that takes the world's place. Its middle lies at latitude 0, longitude 0. */
  readonly picture = input<string | null>();
  /** How far one may wander from a picture, in pixels of the world at zoom 0. By default one stays on it. */
  readonly room = input<number>();
  readonly kind = input<string>('roadmap');
  /** Where the visitor is: the map follows. */
  readonly ownPosition = input<Position | null>(null);
  /** Tells that a search or filter has left nothing on the map: a translation key. */
  readonly emptyText = input<string>();
  readonly hasFullscreen = input(false);
  readonly hasStreetView = input(false);
  /** Offers to draw lines. */
  readonly canDraw = input(false);
  /** A double press asks for something new there, and doesn't bring the map closer. */
  readonly canAdd = input(false);

  /** False where no card tells of a pressed marker: it leads elsewhere, or all is said beside the map. */
  readonly hasCards = input(true);

  /** The id of the chosen marker. */
  readonly chosen = model<MapMarker['id'] | undefined>();
  /** The map was pressed beside its markers. */
  readonly pressed = output<Position>();
  /** A marker was dragged. */
  readonly moved = output<Position>();
  readonly added = output<Position>();
  readonly drawn = output<readonly Position[]>();
  readonly linePressed = output<MapLine['id']>();

  private readonly hasArea = computed(() => !!this.area());
  protected readonly credit = this.settings.credit;
  protected readonly hasKinds = computed(() => hasMapKinds(this.settings) && !this.picture());
  protected readonly isSatellite = linkedSignal(() => {
    const { roadmap, satellite } = this.settings.tiles;
    return !!satellite && (!roadmap || this.kind() === 'satellite');
  });
  protected readonly streetView = computed(() => this.hasStreetView() && !this.picture() && !!this.settings.streetView);
  protected readonly canFill = computed(
    () => this.hasFullscreen() && (document.fullscreenEnabled || 'popover' in this.element),
  );
  protected readonly isFullscreen = signal(false);
  protected readonly isDrawing = signal(false);
  /** A line has been begun, and would be lost with the map. */
  readonly hasNewLine = signal(false);
  /** The card tells of it. */
  protected readonly chosenPlace = computed(() =>
    this.hasCards() ? this.markers().find(({ id }) => id === this.chosen()) : undefined,
  );

  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  private readonly card = viewChild<ElementRef<HTMLElement>>('card');
  /** The map library is downloaded with the first map that shows. */
  protected readonly library = loaded(
    () => this.picture() ?? '',
    async (address) => {
      const [{ LeafletMap }, picture] = await Promise.all([
        import('./leaflet-map'),
        address ? loadPicture(address) : undefined,
      ]);
      return { LeafletMap, picture };
    },
  );
  protected readonly map = signal<LeafletMap | undefined>(undefined);
  /** A wide picture needs no high map. */
  protected readonly shape = computed(() => {
    const picture = this.library.value()?.picture;
    return picture ? `${picture.width} / ${picture.height}` : null;
  });

  constructor() {
    inject(KitStyles);
    // It ends with the window or what is docked there, whatever stands above it.
    const measure = () => {
      const { top, width } = this.element.getBoundingClientRect();
      if (width) this.element.style.setProperty('--above', `${Math.round(top + scrollY) + 20}px`);
    };
    afterNextRender(() => inTurn(measure));
    effect((onCleanup) => {
      const library = this.library.value();
      if (!library) return;
      const map = untracked(() => this.begin(library));
      // What it shows takes a phone as long again.
      const end = inTurn(() => this.map.set(map));
      onCleanup(() => {
        end();
        map.remove();
        this.map.set(undefined);
      });
    });
    effect(() => {
      this.map()?.showMarkers(this.markers().filter(isOnMap), !this.hasArea(), this.zoom());
      untracked(() => this.map()?.choose(this.chosen()));
    });
    effect(() => this.map()?.setTiles(this.settings.tiles[this.isSatellite() ? 'satellite' : 'roadmap']));
    effect(() => this.map()?.showLines(this.lines()));
    effect(() => {
      const position = this.ownPosition();
      untracked(() => this.map()?.showOwn(position, true));
    });
    effect(() => this.map()?.choose(this.chosen()));
    effect(() => {
      const [id, card] = [this.chosen(), this.card()];
      if (id === undefined || !card) return;
      const covered = this.element.clientHeight - card.nativeElement.offsetTop;
      untracked(() => this.map()?.reveal(id, covered));
      // Who has chosen it on the map goes on in the card, and hears of it.
      if (this.ground().nativeElement.contains(document.activeElement))
        card.nativeElement.focus({ preventScroll: true });
    });
    effect(() => this.map()?.tellDoublePresses(this.canAdd() || this.isDrawing()));
  }

  /** Where somebody is looking, once the map is there. */
  getMiddle(): Position | undefined {
    return this.map()?.getMiddle();
  }

  protected onStreetView(): void {
    const { latitude, longitude } = this.map()!.getMiddle();
    const address = this.settings.streetView
      .replace('{latitude}', latitude.toFixed(6))
      .replace('{longitude}', longitude.toFixed(6));
    this.shell.openInAppBrowser(address, '', '');
  }
  protected isOnScreen(): boolean {
    return document.fullscreenElement === this.element;
  }
  protected async onFullscreen(): Promise<void> {
    if (document.fullscreenEnabled) {
      await (this.isOnScreen() ? document.exitFullscreen() : this.element.requestFullscreen());
      return;
    }
    // iPhones show no part of a page on the whole screen: there the map covers the page.
    this.isFullscreen.update((isFull) => !isFull);
    this.element.popover = this.isFullscreen() ? 'manual' : null;
    if (this.isFullscreen()) this.element.showPopover();
  }
  protected onDraw(): void {
    this.chosen.set(undefined);
    this.isDrawing.set(true);
    this.map()!.beginLine();
  }
  /** The keyboard goes back to the marker. */
  protected onClose(): void {
    const [id, card] = [this.chosen(), this.card()?.nativeElement];
    if (id !== undefined && card?.contains(document.activeElement)) this.map()?.focus(id);
    this.chosen.set(undefined);
  }
  protected onEscape(): void {
    this.onClose();
    this.onEndDrawing();
  }
  protected onEndDrawing(): void {
    this.isDrawing.set(false);
    this.hasNewLine.set(false);
    this.map()?.dropLine();
  }

  private begin({ LeafletMap: Library, picture }: NonNullable<ReturnType<typeof this.library.value>>): LeafletMap {
    const ground = { start: this.settings.start, picture, room: this.room() };
    const map = new Library(this.ground().nativeElement, ground, {
      chosen: (id) => this.chosen.set(id),
      pressed: (position) => {
        this.chosen.set(undefined);
        if (position) this.pressed.emit(position);
      },
      pressedTwice: (position) => this.canAdd() && this.added.emit(position),
      moved: (position) => this.moved.emit(position),
      linePressed: (id) => this.leave(() => this.linePressed.emit(id)),
      lineGrown: () => this.hasNewLine.set(true),
      drawn: (points) => {
        this.onEndDrawing();
        this.leave(() => this.drawn.emit(points));
      },
    });
    map.showArea(this.area()?.filter(isOnMap) ?? [], this.zoom());
    map.showOwn(this.ownPosition(), false);
    return map;
  }
  /** A dialog that follows would open behind a map that fills the screen. */
  private leave(then: () => void): void {
    if (this.isFullscreen()) void this.onFullscreen();
    then();
  }
}
