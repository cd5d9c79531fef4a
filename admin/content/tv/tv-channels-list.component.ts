import { DatePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { FilterPipe } from '@velko/core/pipes/filter.pipe';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
import type { AppletTVChannel } from '@velko/records/applet-tv-channel';
import { TVChannelService } from './tv-channel.service';

/** The TV channels of an applet. */
@Component({
  selector: 'tv-channels-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './tv-channels-list.component.html',
})
export class TVChannelsListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly router = inject(Router);
  private readonly service = inject(TVChannelService);
  protected readonly area = inject(AppletArea);

  protected readonly tvChannels = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getTVChannels(guid),
    [],
  );
  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  protected readonly shown = computed(() => {
    const sorted = new SortPipe().transform(this.tvChannels.value(), 'name');
    return new FilterPipe().transform(sorted, 'name', this.search(), true);
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.area.url(), 'create', 'properties']);
  }
  protected async onDeleteTVChannel({ appletTVChannelGuid }: AppletTVChannel): Promise<void> {
    await this.deletions.delete({
      question: 'tv-channels-list.component.html.Do you want to delete this TV-channel?',
      success: 'tv.component.ts.The TV-channel has been deleted',
      request: () => this.service.deleteTVChannel(appletTVChannelGuid),
      list: this.tvChannels,
    });
  }
}
