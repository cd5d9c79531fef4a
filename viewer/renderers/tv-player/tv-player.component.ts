import { Component, computed, effect, inject, input, linkedSignal, signal, ViewEncapsulation } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { unlessGone } from '@velko/core/api/until-gone';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { type AppletTVChannel, type AppletTVChannelItem, Transition } from '@velko/records/applet-tv-channel';
import { AppletObjectDetailComponent } from '../../object/applet-object-detail.component';
import { VIEWER_PROGRAM } from '../../program/viewer-program';

/** One object of the programme. */
interface Entry {
  /** A changed item goes on where it was: what it shows is not loaded again. */
  readonly key: string;
  readonly object: AppletObject;
  readonly seconds: number;
  readonly transition: number;
}
/** How objects come in and go out, as classes of the stylesheet. */
const ANIMATIONS: Record<number, readonly [string, string]> = {
  [Transition.SlideUp]: ['slideInUp', 'slideOutUp'],
  [Transition.SlideRight]: ['slideInRight', 'slideOutLeft'],
  [Transition.SlideDown]: ['slideInDown', 'slideOutDown'],
  [Transition.SlideLeft]: ['slideInLeft', 'slideOutRight'],
  [Transition.FadeIn]: ['fadeIn', 'fadeOut'],
};
const LEAVING_MS = 1000;
const SHORTEST_S = 1;

/** Shows the objects of TV channels one after the other, for ever. All are there from the start: a change asks for nothing. */
@Component({
  selector: 'tv-player',
  imports: [AppletObjectDetailComponent, LoaderComponent],
  templateUrl: './tv-player.component.html',
  styleUrls: ['./tv-player.component.css', '../../styles/object-changes.css'],
  encapsulation: ViewEncapsulation.None,
})
export class TvPlayerComponent {
  private readonly program = inject(VIEWER_PROGRAM);

  readonly applet = input<Applet>();
  readonly tvChannelNames = input<readonly string[] | string | null>();
  /** Channels that are there already, with their items: none are loaded then. */
  readonly tvChannels = input<readonly AppletTVChannel[]>([]);
  readonly useObjectGuid = input(false);
  readonly loaderType = input('circles');
  readonly loadingText = input('tv-player.component.ts.Loading TV-channel');

  private readonly named = computed(
    () => {
      const appletGuid = this.applet()?.appletGuid;
      const names = [this.tvChannelNames() || []].flat();
      return appletGuid && names.length ? { appletGuid, names } : undefined;
    },
    { equal: (a, b) => a?.appletGuid === b?.appletGuid && a?.names.join('\n') === b?.names.join('\n') },
  );
  protected readonly answer = loaded(this.named, ({ appletGuid, names }) =>
    Promise.all(names.map((name) => this.getTVChannel(appletGuid, name))),
  );
  protected readonly entries = computed(() => {
    const channels = this.named() ? (this.answer.value() ?? []) : this.tvChannels();
    return channels.flatMap((channel) => channel?.items ?? []).flatMap(entriesOf);
  });

  /** In an order that stays: a view that changes its place in the page would begin anew. */
  protected readonly views = computed(() => this.entries().toSorted((a, b) => (a.key < b.key ? -1 : 1)));

  /** Objects that can't be shown: they are skipped. */
  private readonly missing = signal<ReadonlySet<string>>(new Set());
  private readonly playable = computed(() => this.entries().filter(({ key }) => !this.missing().has(key)));
  private readonly playing = linkedSignal<readonly Entry[], string | undefined>({
    source: this.playable,
    computation: (entries, before) => {
      const last = before?.value;
      if (entries.some(({ key }) => key === last)) return last;
      const place = before?.source.findIndex(({ key }) => key === last) ?? 0;
      return (entries[place] ?? entries[0])?.key;
    },
  });
  private readonly leaving = signal<string | undefined>(undefined);
  /** How long the playing one stays; for ever where it is alone. */
  private readonly seconds = computed(() => {
    const entries = this.playable();
    return entries.length > 1 ? entries.find(({ key }) => key === this.playing())!.seconds : undefined;
  });

  constructor() {
    effect((onCleanup) => {
      const [playing, seconds] = [this.playing(), this.seconds()];
      if (!seconds) return;
      const timer = setTimeout(() => this.playNext(playing), seconds * 1000);
      onCleanup(() => clearTimeout(timer));
    });
    effect((onCleanup) => {
      if (!this.leaving()) return;
      const timer = setTimeout(() => this.leaving.set(undefined), LEAVING_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected classOf({ key, transition }: Entry): string {
    const [entering = '', exiting = ''] = ANIMATIONS[transition] ?? [];
    const state =
      key === this.playing() ? `visible ${entering}` : key === this.leaving() ? `visible ${exiting}` : 'hidden';
    return `object-detail tv-channel-item-object animated ${state}`;
  }
  /** Another applet may have an object of the same address. */
  protected guidOf({ object }: Entry): string | undefined {
    const isNamed = this.useObjectGuid() || object.appletId !== this.applet()?.appletId;
    return isNamed ? object.appletObjectGuid : undefined;
  }
  protected onFailed({ key }: Entry): void {
    this.missing.update((missing) => new Set([...missing, key]));
  }

  private playNext(last: string | undefined): void {
    const entries = this.playable();
    const place = entries.findIndex(({ key }) => key === last);
    this.leaving.set(last);
    this.playing.set(entries[(place + 1) % entries.length]?.key);
  }
  /** Nothing for a channel that is gone: the others go on. */
  private async getTVChannel(appletGuid: string, tvChannelName: string): Promise<AppletTVChannel | undefined> {
    const path = address`api/applettvchannels/details/${appletGuid}` + query({ tvChannelName });
    const channel = await unlessGone(this.program.get<AppletTVChannel | null>(path));
    if (!channel) return undefined;
    const itemsPath = address`api/applettvchannelitems/${channel.appletTVChannelGuid}`;
    const items = await this.program.get<AppletTVChannelItem[]>(
      itemsPath + query({ includes: 'Object.Applet,TaggedObjects.Applet' }),
    );
    return { ...channel, items };
  }
}

function entriesOf(item: AppletTVChannelItem): Entry[] {
  const objects = item.object ? [item.object] : (item.taggedObjects ?? []);
  const seconds = Math.max(Number(item.length) || 0, SHORTEST_S);
  return objects.map((object) => ({
    key: `${item.appletTVChannelItemGuid} ${object.appletObjectGuid}`,
    object,
    seconds,
    transition: item.transition,
  }));
}
