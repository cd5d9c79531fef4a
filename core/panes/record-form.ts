import { computed, inject, linkedSignal, type Signal } from '@angular/core';
import { Router } from '@angular/router';
import type { PermissionRight } from '@velko/records/plugin';
import { areaRights } from '../applets/applet-area';
import { backToList } from '../routing/back-to-list';
import { type TextKey, textKey } from '../translation/text-key';
import type { Opened } from './opened';
import { savedForm, type SavedForm, type SavedFormOptions } from './saved-form';

interface RecordForm<V> extends SavedForm<V> {
  readonly canEdit: Signal<boolean>;
}
interface Options<T, V> extends Omit<
  SavedFormOptions<V>,
  'record' | 'refresh' | 'save' | 'success' | 'done' | 'saved'
> {
  /**
   * Sends the values, or those that were changed. What it gives is laid over the record: its ids and what else the answer tells.
   * A save that changes one of the record's lists puts that into `opened` itself.
   */
  readonly save: (values: V, changes: Partial<V>) => Promise<Partial<T> | void>;
  /** `save` sends what was changed alone, and undoes nothing that others have stored: the record isn't read again before. */
  readonly sendsChangesOnly?: boolean;
  /** The toasts. A form that only stored records have needs none for new ones. */
  readonly created?: TextKey;
  readonly saved: TextKey;
  /** Where a new record goes on, below the address of its list: ({ shopGuid }) => `${shopGuid}/properties`. Else its list opens. */
  readonly opensAt?: (record: T) => string;
  /** The member's rights, where they aren't those on the plug-in around the form. */
  readonly can?: (right: PermissionRight) => boolean;
}

type OpenedRecord<T> = Opened<T> | Opened<Partial<T>>;

/**
 * The form of the record that an address shows, and that `opened` has read; a pane is given it by an input. It knows whether
 * the member may save it, and says what has become of it. A new record takes the place of its empty form: Back leads to the
 * list.
 */
export function recordForm<T extends object, V extends object>(
  given: OpenedRecord<T> | (() => OpenedRecord<T>),
  { save, sendsChangesOnly, created, saved, opensAt, can = areaRights(), ...options }: Options<T, V>,
): RecordForm<V> {
  const router = inject(Router);
  const toList = backToList();
  const opened = () => (typeof given === 'function' ? given() : given) as Opened<T>;
  const url = () => opened().url();
  /** Whoever types on while it is made has a stored one, though its address still says "create". */
  const isMade = linkedSignal({ source: url, computation: () => false });
  const isNew = computed(() => opened().isNew() && !isMade());

  const form = savedForm<V>({
    ...options,
    refresh: sendsChangesOnly ? undefined : () => opened().refresh(),
    record: url,
    save: async (values, changes) => {
      const { record, value } = opened();
      const stored = await save(values, changes);
      if (stored) value.set(withAnswer(record(), stored));
    },
    done: () => isMade.set(true),
    success: () => textKey((isNew() && created) || saved),
    saved: () => {
      if (!opened().isNew()) return undefined;
      const list = url().slice(0, -'/create'.length);
      if (!opensAt) return toList(list);
      return router.navigateByUrl(`${list}/${opensAt(opened().record())}`, { replaceUrl: true });
    },
  });
  return { ...form, canEdit: computed(() => can(isNew() ? 'create' : 'edit')) };
}

/**
 * The record keeps its lists of related records: a save touches none of them, and its answer has them without what else was
 * read, or not at all.
 */
export function withAnswer<T extends object>(record: T, answer: Partial<T>): T {
  const lists = Object.entries(record).filter(([, value]) => Array.isArray(value));
  return { ...record, ...answer, ...Object.fromEntries(lists) };
}
