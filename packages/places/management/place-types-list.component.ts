import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { type PlaceType } from '@velko/records/map';
import { getMapMarker } from '../shared/markers';
import { PlaceService } from '../shared/place.service';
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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (type of types.shown(); track type.placeTypeGuid) {
        <list-item
          deleteText="place-types-list.component.html.Delete"
          [icon]="iconOf(type)"
          [textColor]="type.color"
          [name]="type.name"
          [link]="url() + '/' + type.placeTypeGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeletePlaceType(type)"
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
  private readonly deletions = inject(DeletionService);
  private readonly open = inject(OpenMapComponent);
  private readonly router = inject(Router);
  private readonly service = inject(PlaceService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.open.url()}/settings/place-types`;
  protected readonly types = wholeList(this.open.mapGuid, (guid) => this.service.getPlaceTypes(guid), { by: 'name' });
  protected readonly iconOf = (type: PlaceType) => getMapMarker(type, this.open.pluginMode());

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeletePlaceType({ placeTypeGuid }: PlaceType): Promise<void> {
    await this.deletions.delete({
      question: 'place-types-list.component.html.Do you want to delete this place type?',
      success: 'place-types-list.component.ts.The place type has been deleted',
      request: () => this.service.deletePlaceType(placeTypeGuid),
      list: this.types,
    });
  }
}
