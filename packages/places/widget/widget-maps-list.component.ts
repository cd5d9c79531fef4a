import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { Applet } from '@velko/records/applet';
import { type Map, MapType } from '@velko/records/map';
import { MapService } from '../shared/map.service';

/** The applet's maps, or its drawings, of which the visitor opens one. */
@Component({
  selector: 'widget-maps-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      searchText="widget-maps-list.component.html.Search"
      [fetchingText]="
        isDrawing()
          ? 'widget-maps-list.component.html.Fetching drawings'
          : 'widget-maps-list.component.html.Fetching maps'
      "
      [emptyText]="
        isDrawing()
          ? 'widget-maps-list.component.html.No drawings found'
          : 'widget-maps-list.component.html.No maps found'
      "
      [of]="maps"
    >
      @for (map of maps.shown(); track map.mapGuid) {
        <list-item
          [icon]="isDrawing() ? 'fa-map-o' : 'fa-map'"
          [name]="map.name"
          [isButton]="true"
          (open)="mapSelected.emit(map)"
        >
          @if (maps.viewMode() === 'rows') {
            @if (!isDrawing()) {
              <div>{{ 'widget-maps-list.component.html.Map type' | translate }}: {{ mapName }}</div>
            }
            <div>
              {{ 'widget-maps-list.component.html.Created' | translate }}: {{ map.createdDate | date: 'shortDate' }}
            </div>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class WidgetMapsListComponent {
  private readonly service = inject(MapService);
  protected readonly mapName = inject(ENVIRONMENT).map.name;

  readonly applet = input.required<Applet>();
  readonly mapType = input.required<MapType>();
  /** The maps of one project alone. */
  readonly systemTags = input<string | null>();
  readonly mapSelected = output<Map>();

  protected readonly isDrawing = computed(() => this.mapType() === MapType.Drawing);
  protected readonly maps = wholeList(
    () => `${this.applet().appletGuid} ${this.mapType()} ${this.systemTags() ?? ''}`,
    () => this.service.getMaps(this.applet().appletGuid, this.mapType(), this.systemTags() || undefined),
    { by: 'name', opensAs: 'rows' },
  );
}
