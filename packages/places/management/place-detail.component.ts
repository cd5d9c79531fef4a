import { Component, computed, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SelectControlComponent, type SelectItem } from '@velko/core/forms/select-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { isOnMap, type Position } from '@velko/core/map/map-marker';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { Place } from '@velko/records/map';
import { newPlace } from '../shared/new-place';
import { PlaceFieldsComponent } from '../shared/place-fields.component';
import { placeForm } from '../shared/place-form';
import { PlaceTypeService } from '../shared/place-type.service';
import { PlaceService } from '../shared/place.service';
import { OpenMapComponent } from './open-map.component';

const PROPERTIES = { path: 'properties', name: 'place-detail.component.html.Properties', icon: 'fa-bars' };

/** One place: what it is, where it lies, and the page that tells more. */
@Component({
  selector: 'place-detail',
  imports: [
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    PlaceFieldsComponent,
    RecordDatesComponent,
    SavePaneComponent,
    SelectControlComponent,
    TabFrameComponent,
  ],
  templateUrl: './place-detail.component.html',
})
export class PlaceDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly objectService = inject(AppletObjectService);
  private readonly open = inject(OpenMapComponent);
  private readonly service = inject(PlaceService);
  private readonly typeService = inject(PlaceTypeService);
  protected readonly map = this.open.map;

  /** From the address; "create" for a new place. */
  readonly placeGuid = input.required<string>();
  /** Where on the map a new one was begun. */
  readonly latitude = input<string>();
  readonly longitude = input<string>();

  protected readonly url = () => `${this.map.url()}/places`;
  protected readonly tabs = computed(() => [{ ...PROPERTIES, path: this.placeGuid() }]);
  protected readonly place = opened(
    {
      url: this.url,
      get: (guid) => this.service.get(guid),
      holds: ({ mapId }) => mapId === this.map.record().mapId,
      missingText: 'place-detail.component.ts.There is no such place',
    },
    this.placeGuid,
    (): Place => newPlace(this.map.record(), this.pointedAt()),
  );
  /** How much of the world is seen around it. A drawing is seen whole. */
  protected readonly zoom = computed(() => {
    if (!this.place.isNew()) return 14;
    return this.pointedAt() ? 10 : 5;
  });

  private readonly types = loaded(this.open.mapGuid, (guid) => this.typeService.getAll(guid), []);
  protected readonly objects = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.objectService.getAll(guid),
    [],
  );
  protected readonly targets = computed((): readonly SelectItem[] => {
    const pages = this.objects.value().map(({ url, name, icon, coverImageThumbnail }) => ({
      id: url,
      text: name,
      picture: coverImageThumbnail,
      icon,
    }));
    const stored = this.place.value()?.targetAppletObjectUrl;
    const isKnown = !stored || this.objects.isLoading() || pages.some(({ id }) => id === stored);
    // Visitors are led there all the same, until somebody clears it.
    return isKnown ? pages : [...pages, { id: stored, text: stored }];
  });
  protected readonly parts = placeForm(() => this.place.value() ?? newPlace(this.map.record()), this.types.value);
  protected readonly form = recordForm(this.place, this.parts);

  constructor() {
    breadCrumbs(() => {
      const places = { name: 'places-list.component.ts.Places', url: this.url() };
      const own = recordCrumb(this.place, 'place-detail.component.ts.New place', ({ name }) => name);
      return own.length ? [places, ...own] : [];
    });
  }

  private pointedAt(): Position | undefined {
    const position = { latitude: Number(this.latitude()), longitude: Number(this.longitude()) };
    return isOnMap(position) ? position : undefined;
  }
}
