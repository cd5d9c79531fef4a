import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { type PlaceType } from '@velko/records/map';
import { getMapMarker } from '../shared/markers';
import { PlaceTypeService } from '../shared/place-type.service';
import { OpenMapComponent } from './open-map.component';

/** The types that a map's places and lines can have. */
@Component({
  selector: 'place-types-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="PlaceTypesList"
      newText="place-types-list.component.html.New place type"
      fetchingText="place-types-list.component.html.Fetching place types"
      emptyText="place-types-list.component.html.No place types found"
      [of]="types"
    >
      @for (type of types.shown(); track type.placeTypeGuid) {
        <list-item
          deleteText="place-types-list.component.html.Delete"
          [icon]="iconOf(type)"
          [textColor]="type.color"
          [name]="type.name"
          [link]="url() + '/' + type.placeTypeGuid"
          [record]="type"
        >
          @if (types.viewMode() === 'rows') {
            {{ 'place-types-list.component.html.Created' | translate }}: {{ type.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class PlaceTypesListComponent {
  private readonly open = inject(OpenMapComponent);

  protected readonly url = () => `${this.open.map.url()}/settings/place-types`;
  protected readonly types = recordList(this.open.mapGuid, inject(PlaceTypeService), {
    by: 'name',
    url: this.url,
    question: 'place-types-list.component.html.Do you want to delete this place type?',
    deleted: 'place-types-list.component.ts.The place type has been deleted',
  });
  protected readonly iconOf = (type: PlaceType) => getMapMarker(type, this.open.pluginMode());
}
