import { computed, linkedSignal, type Signal } from '@angular/core';
import { type AppletFile, COVER_IMAGE, fileKind, OBJECT_ICON } from '@velko/records/applet-file';
import type { AppletObject } from '@velko/records/applet-object';
import { withTags } from '@velko/records/tags';
import { type Loaded, loaded } from '../lists/loaded';

/** The settings of a widget that shows an applet's files. */
interface Settings {
  readonly object: () => AppletObject | undefined;
  readonly viewMode: () => string | undefined;
  readonly fileName: () => string | null | undefined;
  readonly iconName: () => string | null | undefined;
  readonly tags: () => readonly string[];
  /** The list's address; undefined while it can't be read yet. */
  readonly path: () => string | undefined;
  readonly get: (path: string) => Promise<AppletFile[] | undefined>;
}
interface ShownFiles {
  readonly answer: Loaded<AppletFile[] | undefined>;
  /** All that were read. The last ones stay until others are there. */
  readonly files: Signal<readonly AppletFile[]>;
  /** Those with one of the tags. */
  readonly tagged: Signal<readonly AppletFile[]>;
  /** The one that the modes of a single file show. */
  readonly file: Signal<AppletFile | undefined>;
  readonly icon: Signal<string | null | undefined>;
}

/** What a widget's settings choose of an applet's files. Covers and glyphs are the object's own: they need no request. */
export function shownFiles(settings: Settings): ShownFiles {
  const { object, viewMode, fileName, iconName, tags, path, get } = settings;
  const isCover = computed(() => viewMode() === 'image' && fileName() === COVER_IMAGE);
  const answer = loaded(() => (isCover() || viewMode() === 'icon' ? undefined : path()), get);
  const files = linkedSignal<AppletFile[] | undefined, readonly AppletFile[]>({
    source: answer.value,
    computation: (now, before) => now ?? before?.value ?? [],
  });
  const tagged = computed(() => withTags(files(), tags()));
  const file = computed((): AppletFile | undefined => {
    const [kind, name, filePath] = [viewMode(), fileName(), object()?.coverImage];
    if (isCover()) return filePath ? { fileName: COVER_IMAGE, filePath, fileType: 1 } : undefined;
    return tagged().find((each) => fileKind(each) === kind && (!name || each.fileName === name));
  });
  const icon = computed(() => (iconName() === OBJECT_ICON ? object()?.icon : iconName()));
  return { answer, files, tagged, file, icon };
}
