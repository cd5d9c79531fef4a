import { Component, computed, inject, input, linkedSignal, ViewEncapsulation } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { loaded } from '@velko/core/lists/loaded';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import type { AppletTVChannel, AppletTVChannelItem } from '@velko/records/applet-tv-channel';
import { inOrder } from '@velko/records/field';
import { getObjectTags } from '@velko/records/tags';
import { TvPlayerComponent } from '@velko/viewer/renderers/tv-player/tv-player.component';
import { colorVariables } from '@velko/viewer/styles/applet-look';

/** Plays the channel as it would be if it were saved now. */
@Component({
  selector: 'tv-channel-preview',
  imports: [TvPlayerComponent],
  template: `<tv-player [applet]="applet()" [tvChannels]="tvChannels()" [useObjectGuid]="true" />`,
  styleUrls: ['./tv-channel-preview.component.css', '../../../assets/templates/object/object-base.css'],
  encapsulation: ViewEncapsulation.None,
  host: { '[style]': 'colors()' },
})
export class TVChannelPreviewComponent {
  private readonly objectService = inject(AppletObjectService);
  protected readonly applet = inject(AppletArea).applet;

  readonly channel = input.required<AppletTVChannel>();
  readonly items = input.required<readonly AppletTVChannelItem[]>();
  readonly applets = input.required<readonly Applet[]>();

  protected readonly colors = computed(() => colorVariables(this.applet()));
  /** The applets in which items look for tags. */
  private readonly searched = computed(() => {
    const ids = new Set(this.items().flatMap(({ tags, appletId }) => (tags ? appletId : [])));
    return [this.applet(), ...this.applets()].filter(({ appletId }) => ids.delete(appletId));
  });
  private readonly objects = loaded(
    () =>
      this.searched()
        .map(({ appletGuid }) => appletGuid)
        .join(' ') || undefined,
    async (guids) => (await Promise.all(guids.split(' ').map((guid) => this.objectService.getAll(guid)))).flat(),
    [],
    { keepsLast: () => true },
  );
  /** It begins with its first item, also when that one has to look for its objects; from then on it never stops. */
  private readonly isWaiting = linkedSignal<boolean, boolean>({
    source: this.objects.isLoading,
    computation: (isLoading, before) => isLoading && before?.value !== false,
  });
  protected readonly tvChannels = computed(() =>
    this.isWaiting() ? [] : [{ ...this.channel(), items: inOrder(this.items()).map((item) => this.withObjects(item)) }],
  );

  private withObjects({ object, tags, ...item }: AppletTVChannelItem): AppletTVChannelItem {
    const wanted = getObjectTags([{ tags }]);
    const isTagged = (each: AppletObject) => getObjectTags([each]).some((tag) => wanted.includes(tag));
    const tagged = this.objects.value().filter((each) => each.appletId === item.appletId && isTagged(each));
    const toShow = (each: AppletObject) => this.withApplet(each);
    return { ...item, object: object && toShow(object), taggedObjects: tagged.map(toShow) };
  }
  /** What a page of another applet shows may be that applet's: its files, its calendar. */
  private withApplet(object: AppletObject): AppletObject {
    const applet = this.applets().find(({ appletId }) => appletId === object.appletId);
    return { ...object, applet: object.appletId === this.applet().appletId ? undefined : applet };
  }
}
