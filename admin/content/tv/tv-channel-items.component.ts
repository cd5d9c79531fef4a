import { Component, computed, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PanelEntryComponent } from '@velko/core/panes/panel-entry.component';
import type { SavedRows } from '@velko/core/panes/saved-rows';
import type { Applet } from '@velko/records/applet';
import type { AppletTVChannelItem } from '@velko/records/applet-tv-channel';
import { inOrder } from '@velko/records/field';
import { TVChannelItemComponent } from './tv-channel-item.component';

/** The panel with all that a channel plays. The open item is set up in its place. */
@Component({
  selector: 'tv-channel-items',
  imports: [PanelEntryComponent, TranslatePipe, TVChannelItemComponent],
  templateUrl: './tv-channel-items.component.html',
  styles: `
    .panel-entries {
      border-top: 0;
    }
  `,
})
export class TVChannelItemsComponent implements OnInit {
  readonly items = input.required<SavedRows<AppletTVChannelItem>>();
  readonly applets = input.required<readonly Applet[]>();
  /** Makes a new item. */
  readonly begin = input.required<() => AppletTVChannelItem>();

  protected readonly open = signal<string | undefined>(undefined);
  protected readonly canEdit = computed(() => !this.items().fields().disabled());

  /** They are put in order once: an item must not run away from whoever types its number. */
  ngOnInit(): void {
    this.items().rows.update(inOrder);
  }

  protected nameOf({ object, tags }: AppletTVChannelItem): string {
    return object?.name ?? (tags?.replaceAll(',', ', ') || 'tv-channel-item-detail.component.html.Object');
  }
  protected pictureOf({ object }: AppletTVChannelItem): string | null | undefined {
    return object?.coverImageThumbnail ?? object?.coverImage;
  }
  protected iconOf({ object, tags }: AppletTVChannelItem): string {
    return tags ? 'fa-tags' : object?.icon || 'fa-television';
  }

  protected onAddItem(): void {
    const item = this.begin()();
    this.items().rows.update((items) => [...items, item]);
    this.open.set(item.appletTVChannelItemGuid);
  }
  protected onDeleteItem({ appletTVChannelItemGuid: guid }: AppletTVChannelItem): void {
    this.items().rows.update((items) => items.filter((each) => each.appletTVChannelItemGuid !== guid));
  }
}
