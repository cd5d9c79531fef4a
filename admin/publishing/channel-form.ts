import { computed, inject, type Signal } from '@angular/core';
import type { SchemaOrSchemaFn } from '@angular/forms/signals';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { AppletArea } from '@velko/core/applets/applet-area';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import { type SavedForm, savedForm } from '@velko/core/panes/saved-form';
import { camelCase } from '@velko/records/key-case';
import { type LayoutTemplate, LayoutTemplateType } from '@velko/records/layout-template';
import { ObjectWorkspace } from '../workspace/object-workspace';
import { singleRecord } from '../workspace/single-record';
import { type ChannelName, channels } from './channels';

export interface ChannelForm<T, R = unknown> extends SavedForm<T> {
  /** The stored record; null while there is none. */
  readonly record: Signal<R | null | undefined>;
  readonly layoutTemplates: Signal<readonly LayoutTemplate[]>;
  /** All that the form begins with has been read. */
  readonly isOpen: Signal<boolean>;
  readonly reading: Signal<Pick<Loaded<unknown>, 'hasFailed' | 'reload'>>;
}
interface Options<T, R> {
  readonly channel: () => ChannelName;
  /** What a new record begins with. Each value is a field of the record; `layout` is the first template. */
  readonly values: (layout: number | null) => T;
  readonly rules?: SchemaOrSchemaFn<T>;
  /** What is sent besides the values. */
  readonly more?: () => object;
  readonly saved?: (record: R) => void;
}

/** How the applet is published on a channel; inside an object's page, how that object is. */
export function channelForm<T extends object, R extends object = object>(options: Options<T, R>): ChannelForm<T, R> {
  const { channel, values, rules, more, saved } = options;
  const api = inject(ApiService);
  const area = inject(AppletArea);
  const object = inject(ObjectWorkspace, { optional: true })?.object;
  const owner = object ?? area.applet;

  /** Follows each preview's address: a changed one may have kept its own. */
  const dt = Date.now();
  const templates = loaded(
    () => (object ? LayoutTemplateType.Object : LayoutTemplateType.Applet),
    async (type) => {
      const found = await api.get<LayoutTemplate[]>(address`api/layouttemplates/?type=${type}`);
      return found.map((each) => ({ ...each, preview: each.preview && `${each.preview}?${dt}` }));
    },
  );
  const layoutTemplates = computed(() => templates.value() ?? []);
  const single = singleRecord<R>(
    () => channels[channel()][object ? 'object' : 'applet'],
    () => (templates.value() ? owner() : undefined),
  );
  const isOpen = computed(() => single.value() !== undefined);

  const form = savedForm<T>({
    record: () => `${channel()} ${object?.().appletObjectGuid ?? area.applet().appletGuid}`,
    stored: () => {
      const record = (single.value() ?? {}) as Record<string, unknown>;
      const start = values(layoutTemplates()[0]?.layoutTemplateId ?? null);
      const fields = Object.entries(start).map(([name, value]) => [name, record[camelCase(name)] ?? value]);
      return Object.fromEntries(fields) as T;
    },
    rules,
    save: async (values, changes) => {
      const stored = await single.save(values, { ...changes, ...more?.() });
      saved?.(stored);
    },
    success: () => channels[channel()].success,
    keptBelow: () => (object ? undefined : `${area.url()}/publishing-${channel()}`),
  });
  return {
    ...form,
    record: single.value,
    layoutTemplates,
    isOpen,
    reading: computed(() => (templates.value() ? single : templates)),
  };
}
