import {
  computed,
  effect,
  linkedSignal,
  type ModelSignal,
  type Signal,
  untracked,
  type WritableSignal,
} from '@angular/core';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import type { SettingChoice } from './choice-field.component';

/**
 * A widget's settings editor shows the placed widget that it is given, and puts a copy with new `settings` in its place.
 * Its host stores them and hands each changed key to the live widget: an editor never touches that one itself.
 * It may declare the inputs `applet` and `object` too.
 */
export interface WidgetEditor {
  readonly widget: ModelSignal<AppletObjectWidget>;
}

/** One key of the placed widget's settings, as the value of a control. */
export function setting<T>(widget: ModelSignal<AppletObjectWidget>, key: string, initial: T): WritableSignal<T> {
  const settings = () => readSettings(widget().settings);
  const value = linkedSignal(() => (settings()[key] ?? initial) as T);
  const set = (next: T) => widget.set({ ...widget(), settings: { ...settings(), [key]: next } });
  return Object.assign(value, { set, update: (change: (value: T) => T) => set(change(value())) });
}

/**
 * The name of the record that a widget shows: without a choice the first one's. A new widget stores that, too: when the
 * record is deleted, no other may show in its place. A stored one changes only when somebody chooses.
 */
export function shownName(
  widget: Signal<AppletObjectWidget>,
  name: WritableSignal<string | null>,
  first: () => string | undefined,
): Signal<string | null> {
  const shown = computed(() => name() || (first() ?? null));
  effect(() => {
    const isNew = !widget().appletObjectWidgetId;
    if (isNew && shown() && !name()) untracked(() => name.set(shown()));
  });
  return shown;
}

/** The view modes that widgets of this kind offer; `names` holds their texts. */
export function viewModes(
  widget: Signal<AppletObjectWidget>,
  names: ReadonlyMap<string, string>,
): Signal<readonly SettingChoice[]> {
  return computed(() => {
    const modes = readSettings(widget().widget?.defaultSettings)['viewModes'];
    return Array.isArray(modes) ? modes.map(String).map((id) => ({ id, text: names.get(id) ?? id })) : [];
  });
}
