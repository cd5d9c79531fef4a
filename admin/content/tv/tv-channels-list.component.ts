import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { TVChannelService } from './tv-channel.service';

/** The TV channels of an applet. */
@Component({
  selector: 'tv-channels-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './tv-channels-list.component.html',
})
export class TVChannelsListComponent {
  protected readonly area = inject(AppletArea);

  protected readonly tvChannels = recordList(() => this.area.applet().appletGuid, inject(TVChannelService), {
    by: 'name',
    url: this.area.url,
    firstTab: 'properties',
    question: 'tv-channels-list.component.html.Do you want to delete this TV-channel?',
    deleted: 'tv.component.ts.The TV-channel has been deleted',
  });
}
