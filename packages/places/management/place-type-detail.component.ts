import { Component, inject, input } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { markerOfIcon } from '@velko/records/icon-codes';
import type { PlaceType } from '@velko/records/map';
import { PlaceService } from '../shared/place.service';
import { OpenMapComponent } from './open-map.component';

const iconOf = (mapMarker: string) => mapMarker.split('|')[0] || null;

/** One type of place: its name, and how the map draws it. */
@Component({
  selector: 'place-type-detail',
  imports: [
    ColorControlComponent,
    FormField,
    FormFieldComponent,
    IconPickerComponent,
    LoadingStateComponent,
    RecordDatesComponent,
    SavePaneComponent,
  ],
  template: `
    @if (type.value(); as stored) {
      @let fields = form.fields;
      <save-pane
        notice="place-type-detail.component.html.You are missing permission to edit this place."
        [saving]="form"
        [canEdit]="area.hasPermission(type.isNew() ? 'create' : 'edit')"
      >
        <form-field isRequired label="place-type-detail.component.html.Name" [field]="fields.name" />
        <div class="field-row">
          <form-field label="place-type-detail.component.html.Color" [field]="fields.color">
            <color-control [formField]="fields.color" />
          </form-field>
          <form-field isRequired label="place-type-detail.component.html.Map marker" [field]="fields.icon">
            <icon-picker emptyText="place-type-detail.component.html.No map marker found" [formField]="fields.icon" />
          </form-field>
        </div>
        <record-dates [created]="stored.createdDate" />
      </save-pane>
    } @else {
      <loading-state text="place-types-list.component.html.Fetching place types" [of]="type" />
    }
  `,
})
export class PlaceTypeDetailComponent {
  private readonly open = inject(OpenMapComponent);
  private readonly service = inject(PlaceService);
  private readonly toList = backToList();
  protected readonly area = inject(AppletArea);

  /** From the address; "create" for a new type. */
  readonly placeTypeGuid = input.required<string>();
  private readonly url = () => `${this.open.url()}/settings/place-types`;
  protected readonly type = opened(
    {
      url: this.url,
      get: (guid) => this.service.getPlaceType(guid),
      holds: ({ mapId }) => mapId === this.open.map().mapId,
      missingText: 'place-type-detail.component.ts.There is no such type of place',
    },
    this.placeTypeGuid,
    (): PlaceType => {
      const { mapId } = this.open.map();
      return { placeTypeId: 0, placeTypeGuid: '', mapId, name: '', color: '#000', mapMarker: '' };
    },
  );
  protected readonly form = savedForm({
    record: this.placeTypeGuid,
    refresh: this.type.refresh,
    stored: () => {
      const { name = '', color = '', mapMarker = '' } = this.type.value() ?? {};
      return { name, color, icon: iconOf(mapMarker) };
    },
    rules: (type) => {
      required(type.name);
      required(type.color);
      required(type.icon);
    },
    save: async ({ name, color, icon }) => {
      const stored = this.type.record();
      const mapMarker = icon === iconOf(stored.mapMarker) ? stored.mapMarker : markerOfIcon(icon!);
      const type = { ...stored, name, color, mapMarker };
      await (type.placeTypeGuid ? this.service.putPlaceType(type) : this.service.postPlaceType(type));
      this.type.value.set(type);
    },
    success: () =>
      this.type.isNew()
        ? 'place-type-detail.component.ts.The place type has been created'
        : 'place-type-detail.component.ts.The place type has been saved',
    saved: () => this.type.isNew() && this.toList(this.url()),
  });

  constructor() {
    breadCrumbs(() => {
      if (this.type.isNew()) return [{ name: 'place-type-detail.component.ts.New place type' }];
      return this.type.value() ? [{ name: this.type.value()!.name }] : [];
    });
  }
}
