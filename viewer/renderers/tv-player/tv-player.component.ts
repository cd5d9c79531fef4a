import { Component, computed, effect, inject, input, linkedSignal, signal, ViewEncapsulation } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { type AppletTVChannel, type AppletTVChannelItem, Transition } from '@velko/records/applet-tv-channel';
import { AppletObjectDetailComponent } from '../../object/applet-object-detail.component';
import { VIEWER_PROGRAM } from '../../program/viewer-program';

/** One object of the programme. */
interface Entry {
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
    return channels.flatMap(({ items = [] }) => items.flatMap(entriesOf));
  });

  /** Objects that can't be shown: they are skipped. */
  private readonly missing = linkedSignal<readonly Entry[], ReadonlySet<Entry>>({
    source: this.entries,
    computation: () => new Set(),
  });
  private readonly playable = computed(() => this.entries().filter((entry) => !this.missing().has(entry)));
  protected readonly playing = linkedSignal<readonly Entry[], Entry | undefined>({
    source: this.playable,
    computation: (entries, before) => {
      const last = before?.value;
      if (!last || entries.includes(last)) return last ?? entries[0];
      const place = before.source.indexOf(last);
      return entries[place] ?? entries[0];
    },
  });
  private readonly leaving = signal<Entry | undefined>(undefined);

  constructor() {
    effect((onCleanup) => {
      const playing = this.playing();
      if (!playing || this.playable().length < 2) return;
      const timer = setTimeout(() => this.playNext(playing), playing.seconds * 1000);
      onCleanup(() => clearTimeout(timer));
    });
    effect((onCleanup) => {
      if (!this.leaving()) return;
      const timer = setTimeout(() => this.leaving.set(undefined), LEAVING_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected classOf(entry: Entry): string {
    const [entering = '', exiting = ''] = ANIMATIONS[entry.transition] ?? [];
    const isPlaying = entry === this.playing();
    const state = isPlaying ? `visible ${entering}` : entry === this.leaving() ? `visible ${exiting}` : 'hidden';
    return `object-detail tv-channel-item-object animated ${state}`;
  }
  protected onFailed(entry: Entry): void {
    this.missing.update((missing) => new Set([...missing, entry]));
  }

  private playNext(entry: Entry): void {
    const entries = this.playable();
    this.leaving.set(entry);
    this.playing.set(entries[(entries.indexOf(entry) + 1) % entries.length]);
  }
  private async getTVChannel(appletGuid: string, tvChannelName: string): Promise<AppletTVChannel> {
    const path = address`api/applettvchannels/details/${appletGuid}` + query({ tvChannelName });
    const channel = await this.program.get<AppletTVChannel | null>(path);
    if (!channel) throw new Error('tv-player.component.ts.A chosen TV-channel is gone');
    const itemsPath = address`api/applettvchannelitems/${channel.appletTVChannelGuid}`;
    const items = await this.program.get<AppletTVChannelItem[]>(
      itemsPath + query({ includes: 'Object,TaggedObjects' }),
    );
    return { ...channel, items };
  }
}

function entriesOf({ object, taggedObjects, length, transition }: AppletTVChannelItem): Entry[] {
  const objects = object ? [object] : (taggedObjects ?? []);
  const seconds = Math.max(Number(length) || 0, SHORTEST_S);
  return objects.map((each) => ({ object: each, seconds, transition }));
}
