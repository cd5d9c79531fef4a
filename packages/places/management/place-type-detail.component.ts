import { Component, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { markerOfIcon } from '@velko/records/icon-codes';
import { type PlaceType, readPolylines } from '@velko/records/map';
import { MapService } from '../shared/map.service';
import { PlaceTypeService } from '../shared/place-type.service';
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
  private readonly map = inject(OpenMapComponent).map;
  private readonly maps = inject(MapService);
  private readonly service = inject(PlaceTypeService);

  /** From the address; "create" for a new type. */
  readonly placeTypeGuid = input.required<string>();
  protected readonly type = opened(
    {
      url: () => `${this.map.url()}/settings/place-types`,
      get: (guid) => this.service.get(guid),
      holds: ({ mapId }) => mapId === this.map.record().mapId,
      missingText: 'place-type-detail.component.ts.There is no such type of place',
    },
    this.placeTypeGuid,
    (): PlaceType => {
      const { mapId } = this.map.record();
      return { placeTypeId: 0, placeTypeGuid: '', mapId, name: '', color: '#000', mapMarker: '' };
    },
  );
  protected readonly form = recordForm(this.type, {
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
      const { placeTypeId, placeTypeGuid, mapId, name: nameBefore, mapMarker: before } = this.type.record();
      const mapMarker = icon === iconOf(before) ? before : markerOfIcon(icon!);
      if (placeTypeId && name !== nameBefore) await this.renameInLines(nameBefore, name);
      return this.service.save({ placeTypeId, placeTypeGuid, mapId, name, color, mapMarker });
    },
    created: 'place-type-detail.component.ts.The place type has been created',
    saved: 'place-type-detail.component.ts.The place type has been saved',
  });

  constructor() {
    breadCrumbs(() => recordCrumb(this.type, 'place-type-detail.component.ts.New place type', ({ name }) => name));
  }

  /** Lines know their type by its name. */
  private async renameInLines(before: string, name: string): Promise<void> {
    const { mapGuid } = this.map.record();
    const lines = readPolylines(await this.maps.get(mapGuid));
    if (!lines.some(({ placeType }) => placeType === before)) return;
    const renamed = lines.map((line) => (line.placeType === before ? { ...line, placeType: name } : line));
    await this.maps.postPolylines(mapGuid, renamed);
  }
}
