import { computed, inject, type Signal } from '@angular/core';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import type { SelectItem } from '@velko/core/forms/select-control.component';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { getObjectTags } from '@velko/records/tags';
import { AppletWorkspace } from './applet-workspace';

interface Options {
  /** Those of the subscription, read once by the screen. */
  readonly applets: () => readonly Applet[];
  /** The applet that is chosen. */
  readonly appletId: () => number | null;
  /** Whether its objects are to be chosen from. */
  readonly hasObjects: () => boolean;
  /** What the link leads to so far: it can be seen before the lists are there, and also when they lack it. */
  readonly applet: () => Applet | null | undefined;
  readonly objects: () => readonly (AppletObject | null | undefined)[];
  readonly tags: () => string | null | undefined;
}
interface LinkTargets {
  readonly applets: Signal<readonly Applet[]>;
  readonly objects: Signal<readonly SelectItem[]>;
  /** What the applet's objects are, for whoever needs more than their names. */
  readonly records: Signal<readonly AppletObject[]>;
  readonly tags: Signal<readonly SelectItem[]>;
  /** What the objects are read from. */
  readonly reading: Loaded<unknown>;
}

/** What a link can lead to, for the select boxes of its form: applets, and the objects of the chosen one with their tags. */
export function linkTargets(chosen: Options): LinkTargets {
  const objectService = inject(AppletObjectService);
  const current = inject(AppletWorkspace).applet;

  const applets = computed(() => withMissing('appletId', chosen.applets(), [current(), chosen.applet()]));
  const applet = computed(() => applets().find(({ appletId }) => appletId === chosen.appletId()));
  const objects = loaded(
    () => (chosen.hasObjects() ? applet()?.appletGuid : undefined),
    (appletGuid) => objectService.getAll(appletGuid),
    [],
  );
  return {
    applets,
    objects: computed(() => {
      const others = chosen.objects().filter((object) => object?.appletId === chosen.appletId());
      return withMissing('appletObjectId', objects.value(), others).map((each) => ({
        id: each.appletObjectId,
        text: each.name,
        picture: each.coverImageThumbnail ?? each.coverImage,
        icon: each.icon,
      }));
    }),
    records: objects.value,
    tags: computed(() =>
      getObjectTags([...objects.value(), { tags: chosen.tags() }]).map((tag) => ({ id: tag, text: tag })),
    ),
    reading: objects,
  };
}

function withMissing<T, K extends keyof T>(key: K, list: readonly T[], others: readonly (T | null | undefined)[]): T[] {
  const all = new Map(list.map((each) => [each[key], each]));
  for (const each of others) if (each && !all.has(each[key])) all.set(each[key], each);
  return [...all.values()];
}
