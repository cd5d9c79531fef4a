import { computed, inject, type Signal } from '@angular/core';
import { Router } from '@angular/router';
import type { PermissionRight } from '@velko/records/plugin';
import { areaRights } from '../applets/applet-area';
import { backToList } from '../routing/back-to-list';
import { type TextKey, textKey } from '../translation/text-key';
import type { Opened } from './opened';
import { savedForm, type SavedForm, type SavedFormOptions } from './saved-form';

export interface RecordForm<V> extends SavedForm<V> {
  readonly canEdit: Signal<boolean>;
}
interface Options<T, V> extends Omit<SavedFormOptions<V>, 'record' | 'save' | 'success' | 'saved'> {
  /** Sends the values, or those that were changed. What it gives is laid over the record: its ids and what else the answer tells. */
  readonly save: (values: V, changes: Partial<V>) => Promise<Partial<T> | void>;
  /** The toasts. A form that only stored records have needs none for new ones. */
  readonly created?: TextKey;
  readonly saved: TextKey;
  /** Where a new record goes on, below the address of its list: ({ shopGuid }) => `${shopGuid}/properties`. Else its list opens. */
  readonly opensAt?: (record: T) => string;
  /** The member's rights, where they aren't those on the plug-in around the form. */
  readonly can?: (right: PermissionRight) => boolean;
}

/**
 * The form of the record that an address shows, and that `opened` has read. It knows whether the member may save it, and
 * says what has become of it. A new record takes the place of its empty form: Back leads to the list.
 */
export function recordForm<T extends object, V extends object>(
  opened: Opened<T> | Opened<Partial<T>>,
  { save, created, saved, opensAt, can = areaRights(), ...options }: Options<T, V>,
): RecordForm<V> {
  const router = inject(Router);
  const toList = backToList();
  const { isNew, url, refresh, value, record } = opened as Opened<T>;

  const form = savedForm<V>({
    refresh,
    ...options,
    record: url,
    save: async (values, changes) => {
      const stored = await save(values, changes);
      if (stored) value.set({ ...record(), ...stored });
    },
    success: () => textKey((isNew() && created) || saved),
    saved: () => {
      if (!isNew()) return undefined;
      const list = url().slice(0, -'/create'.length);
      if (!opensAt) return toList(list);
      return router.navigateByUrl(`${list}/${opensAt(record())}`, { replaceUrl: true });
    },
  });
  return { ...form, canEdit: computed(() => can(isNew() ? 'create' : 'edit')) };
}
