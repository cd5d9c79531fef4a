import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { CopyButtonComponent } from '@velko/core/lists/copy-button.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { type Map, mapTypeOf, type PlacesMode } from '@velko/records/map';
import { MapService } from '../shared/map.service';

const TEXTS = {
  maps: {
    icon: 'fa-map',
    new: 'maps-list.component.html.New map',
    fetching: 'maps-list.component.html.Fetching maps',
    empty: 'maps-list.component.html.No maps found',
    question: 'maps-list.component.html.Do you want to delete this map?',
    deleted: 'maps-list.component.ts.The map has been deleted',
    copied: 'maps-list.component.ts.The map has been copied',
  },
  drawings: {
    icon: 'fa-map-o',
    new: 'maps-list.component.html.New drawing',
    fetching: 'maps-list.component.html.Fetching drawings',
    empty: 'maps-list.component.html.No drawings found',
    question: 'maps-list.component.html.Do you want to delete this drawing?',
    deleted: 'maps-list.component.ts.The drawing has been deleted',
    copied: 'maps-list.component.ts.The drawing has been copied',
  },
} as const;

/** The applet's maps, or its drawings. Each opens its places. */
@Component({
  selector: 'maps-list',
  imports: [CopyButtonComponent, DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="MapsList"
      [newText]="texts().new"
      [fetchingText]="texts().fetching"
      [emptyText]="texts().empty"
      [of]="maps"
    >
      @for (map of maps.shown(); track map.mapGuid) {
        <list-item
          deleteText="maps-list.component.html.Delete"
          [icon]="texts().icon"
          [name]="map.name"
          [link]="area.url() + '/' + map.mapGuid + '/places'"
          [record]="map"
        >
          @if (maps.viewMode() === 'rows') {
            {{ 'maps-list.component.html.Map type' | translate }}:
            {{ pluginMode() === 'maps' ? mapName : ('maps-list.component.html.Custom map' | translate) }}<br />
            {{ 'maps-list.component.html.Created' | translate }}: {{ map.createdDate | date: 'shortDate' }}
          }
          <copy-button
            itemActions
            text="maps-list.component.html.Copy"
            [canCopy]="area.hasPermission('create')"
            [copy]="() => onCopyMap(map)"
          />
        </list-item>
      }
    </list-frame>
  `,
})
export class MapsListComponent {
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(MapService);
  protected readonly area = inject(AppletArea);

  /** From the routes. */
  readonly pluginMode = input.required<PlacesMode>();

  protected readonly texts = computed(() => TEXTS[this.pluginMode()]);
  protected readonly mapName = inject(ENVIRONMENT).map.name;
  protected readonly maps = recordList(
    () => `${this.area.applet().appletGuid} ${this.pluginMode()} ${this.area.scope()}`,
    {
      getAll: () =>
        this.service.getMaps(this.area.applet().appletGuid, mapTypeOf(this.pluginMode()), this.area.scope()),
      delete: (map) => this.service.delete(map),
    },
    {
      by: 'name',
      url: this.area.url,
      question: () => this.texts().question,
      deleted: () => this.texts().deleted,
    },
  );

  protected async onCopyMap({ mapGuid }: Map): Promise<void> {
    if (await this.notifications.report(this.service.copyMap(mapGuid), this.texts().copied)) this.maps.reload();
  }
}
