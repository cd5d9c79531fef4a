import { DatePipe } from '@angular/common';
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { withActions } from '@velko/core/lists/record-list';
import type { MapLine, MapMarker, Position } from '@velko/core/map/map-marker';
import { MapViewComponent } from '@velko/core/map/map-view.component';
import { isSame } from '@velko/core/panes/changes';
import { merged } from '@velko/core/panes/merged';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { MapType, type Place, type Polyline, readPolylines } from '@velko/records/map';
import { mapPlaces } from '../shared/map-places';
import { MapService } from '../shared/map.service';
import { getMapMarker } from '../shared/markers';
import { PlaceTypeMenuComponent } from '../shared/place-type-menu.component';
import { PlaceService } from '../shared/place.service';
import { shown, STANDARD, typeIdOfLine } from '../shared/type-filter';
import { LineDialogComponent } from './line-dialog.component';
import { LineTypeDialogComponent } from './line-type-dialog.component';
import { newestOnly } from './newest-only';
import { OpenMapComponent } from './open-map.component';

/** The places and lines of a map: on it, where new ones are made, or as a list. */
@Component({
  selector: 'places-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, MapViewComponent, PlaceTypeMenuComponent, TranslatePipe],
  templateUrl: './places-list.component.html',
})
export class PlacesListComponent {
  private readonly dialogs = inject(DialogService);
  private readonly maps = inject(MapService);
  private readonly router = inject(Router);
  private readonly service = inject(PlaceService);
  protected readonly area = inject(AppletArea);
  protected readonly open = inject(OpenMapComponent);

  protected readonly url = () => `${this.open.map.url()}/places`;
  protected readonly places = withActions(
    mapPlaces(this.open.map.record, { canPressLines: this.area.hasPermission('edit') }),
    {
      url: this.url,
      question: 'places-list.component.html.Do you want to delete this place?',
      deleted: 'places-list.component.ts.The place has been deleted',
      delete: (place: Place) => this.service.delete(place),
    },
  );
  /** Those of a long list that are on the page so far. */
  protected readonly listed = inParts(this.places.shown, this.places.viewMode);
  protected readonly picture = computed(() => {
    const { mapType, customMapFilePath } = this.open.map.record();
    return mapType === MapType.Drawing ? customMapFilePath : null;
  });
  protected readonly iconOf = (place?: Place) => getMapMarker(place?.placeType, this.open.pluginMode());
  /** What the lines on screen were made from. */
  private readonly knownLines = linkedSignal<readonly Polyline[]>(() => readPolylines(this.open.map.record()));
  private readonly sendLines = newestOnly(
    async ({ mapGuid, lines }: { mapGuid: string; lines: readonly Polyline[] }) => {
      // All are sent in place of those before: also what others have drawn meanwhile.
      const stored = readPolylines(await this.maps.get(mapGuid));
      const all = mergedLines(lines, this.knownLines(), stored);
      await this.maps.postPolylines(mapGuid, all);
      const isNewest = this.places.lines() === lines;
      this.knownLines.set(isNewest ? all : lines);
      if (isNewest) this.places.lines.set(all);
    },
  );

  private readonly mapView = viewChild(MapViewComponent);
  /** Behind the list, too: the map stays there with it. */
  protected readonly hasNewLine = computed(() => !!this.mapView()?.hasNewLine());

  constructor() {
    unsavedWork({ hasChanges: this.hasNewLine, isSaving: signal(false) });
    breadCrumbs(() => [{ name: 'places-list.component.ts.Places' }]);
  }

  protected async onOpen(id: MapMarker['id'] | undefined): Promise<void> {
    const place = this.places.places().find(({ placeId }) => placeId === id);
    if (place) await this.router.navigateByUrl(`${this.url()}/${place.placeGuid}`);
  }
  /** The point goes along with this one new place. */
  protected async onCreateAt(position: Position): Promise<void> {
    await this.router.navigate([`${this.url()}/create`], { queryParams: position });
  }
  protected async onSettings(): Promise<void> {
    await this.router.navigateByUrl(`${this.open.map.url()}/settings`);
  }

  protected async onDrawn(points: readonly Position[]): Promise<void> {
    const latLngs = points.map(({ latitude, longitude }) => ({ lat: latitude, lng: longitude }));
    const line = { latLngs, placeType: null };
    this.setLines([...this.places.lines(), line]);
    this.places.hidden.update((hidden) => shown(hidden, STANDARD));
    await this.onChooseType(line);
  }
  protected async onLine(id: MapLine['id']): Promise<void> {
    const line = this.places.lines()[Number(id)];
    if (!line) return;
    const answer = await this.dialogs.open<'type' | 'delete', LineDialogComponent>(LineDialogComponent, (dialog) =>
      dialog.typeName.set(line.placeType ?? 'places-list.component.ts.Standard'),
    );
    if (answer === 'type') await this.onChooseType(line);
    const question = 'places-list.component.ts.Do you want to delete this polyline?';
    if (answer === 'delete' && (await this.dialogs.confirmDelete(question)))
      this.setLines(this.places.lines().filter((each) => !isOneLine(each, line)));
  }

  private async onChooseType(line: Polyline): Promise<void> {
    const name = await this.dialogs.open<string, LineTypeDialogComponent>(LineTypeDialogComponent, (dialog) => {
      dialog.names.set([...new Set(this.places.types().map((type) => type.name))]);
      dialog.chosen.set(line.placeType);
    });
    if (name === undefined) return;
    const chosen = { ...line, placeType: name || null };
    this.setLines(this.places.lines().map((each) => (isOneLine(each, line) ? chosen : each)));
    this.places.hidden.update((hidden) => shown(hidden, typeIdOfLine(chosen, this.places.types())));
  }
  private setLines(lines: readonly Polyline[]): void {
    this.places.lines.set(lines);
    void this.sendLines({ mapGuid: this.open.mapGuid(), lines });
  }
}

/** Lines know no ids: their points tell them apart. */
const isOneLine = (one: Polyline, other: Polyline) => isSame(one.latLngs, other.latLngs);
const byPoints = (lines: readonly Polyline[]) => lines.map((line) => ({ lineId: JSON.stringify(line.latLngs), line }));

function mergedLines(own: readonly Polyline[], before: readonly Polyline[], now: readonly Polyline[]): Polyline[] {
  return merged(byPoints(own), byPoints(before), byPoints(now)).map(({ line }) => line);
}
