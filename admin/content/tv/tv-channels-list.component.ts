import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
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

  protected readonly tvChannels = wholeList(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getTVChannels(guid),
    { by: 'name' },
  );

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
