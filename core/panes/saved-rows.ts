import { computed, inject, signal, type WritableSignal } from '@angular/core';
import { type FieldTree, form, type SchemaOrSchemaFn } from '@angular/forms/signals';
import { untilGone } from '../api/until-gone';
import { NotificationService } from '../notifications/notification.service';
import { mergedFields } from './merged';
import { rowChanges, type RowOf, type RowsSource } from './row-changes';
import type { Saving } from './saved-form';
import { unsavedWork } from './unsaved-work.service';

export interface SavedRows<T> extends Saving {
  /** The rows as the member has them now. They are changed here, with copies; `newRow` begins another one. */
  readonly rows: WritableSignal<T[]>;
  readonly fields: FieldTree<T[]>;
  /** For a parent that is saved first: sends the rows, tells what failed, and is true when nothing is left to send. */
  send(): Promise<boolean>;
}
interface Options<K extends string, T> extends RowsSource<K, T> {
  readonly rules?: SchemaOrSchemaFn<T[]>;
  /** Each sends one row. The answer to an added one has its ids. Rows that come and go at once are only changed here. */
  readonly add?: (row: T) => Promise<T>;
  readonly change: (row: T) => Promise<unknown>;
  readonly remove?: (row: T) => Promise<unknown>;
  /** What is left of a row once it has been sent, where a part of it is stored elsewhere. */
  readonly settled?: (row: T) => T;
  /**
   * Reads the stored rows again: others may have changed them since, and when adding one has failed, perhaps only the
   * answer was lost.
   */
  readonly read?: () => Promise<readonly T[]>;
  /** New ones that were stored before they are whole: they must be right too, though nobody has changed them since. */
  readonly isUnfinished?: (row: T) => boolean;
  /** A save sends the unchanged rows too. */
  readonly sendsAll?: boolean;
  /** The toast after a save, for rows that have a Save button of their own. */
  readonly success?: string;
  /** The address of the screen, where its tabs share the rows. */
  readonly keptBelow?: () => string | undefined;
}

/** The ids of a row that is not stored yet. It keeps the guid, unless the services give it another. */
export const newRow = <K extends string>(kind: K) =>
  ({ [`${kind}Id`]: 0, [`${kind}Guid`]: crypto.randomUUID() }) as unknown as RowOf<K>;

/**
 * The rows below a record, saved with one request for each that was added, changed or removed. A row leaves the queue
 * when its own request has succeeded: what fails is still a change, and goes out with the next save.
 */
export function savedRows<K extends string, T extends RowOf<K>>(options: Options<K, T>): SavedRows<T> {
  const notifications = inject(NotificationService);
  const { rows, changed, removed, guidOf, held, notes } = rowChanges(options);
  const { merge = mergedFields } = options;
  const [idKey, guidKey] = [`${options.kind}Id`, `${options.kind}Guid`] as const;
  const idsOf = (row: T) => ({ [idKey]: row[idKey], [guidKey]: row[guidKey] });
  const fields = options.rules ? form(rows, options.rules) : form(rows);
  const hasChanges = computed(() => changed().length + removed().length > 0);
  const isSaving = signal(false);
  /** What is stored already keeps nobody from saving something else. */
  const isValid = computed(() => {
    const mustBeRight = (row: T) => changed().includes(row) || options.isUnfinished?.(row);
    return rows().every((row, place) => fields[place]!().valid() || !mustBeRight(row));
  });
  const canSave = computed(() => !isSaving() && isValid() && hasChanges());
  const showErrors = () => fields().markAsTouched();
  unsavedWork({ hasChanges, isSaving, keptBelow: options.keptBelow });

  async function send(): Promise<boolean> {
    notifications.closeErrors();
    const { hold, letGo } = notes();
    const sent = () => (options.sendsAll ? rows() : changed());
    let current: readonly T[] | undefined;
    try {
      if (sent().some(held)) current = await options.read?.();
    } catch (failure) {
      notifications.toastrError(failure);
      return false;
    }
    if (!isValid()) {
      showErrors(); // the member has typed on
      return false;
    }
    const currentOf = (row: T) => current?.find((each) => guidOf(each) === guidOf(row));
    // What others have deleted is sent only for changes that would be lost: the answer tells of it.
    for (const row of current ? sent().filter((each) => !currentOf(each) && !changed().includes(each)) : []) {
      letGo(row);
      rows.update((all) => all.filter((each) => each !== row));
    }
    function settle(row: T, sent: T): void {
      const stored = options.settled?.(sent) ?? sent;
      hold(stored);
      // The member may have gone on changing it.
      rows.update((all) => all.map((each) => (guidOf(each) === guidOf(row) ? merge(each, row, stored) : each)));
    }

    async function add(row: T): Promise<void> {
      const made = currentOf(row);
      hold(row, false);
      const stored = { ...row, ...idsOf(made ?? (await options.add!(row))) };
      if (made) await options.change(stored);
      letGo(row);
      settle(row, stored);
    }
    async function change(row: T): Promise<void> {
      const now = currentOf(row);
      const stored = now ? merge(row, held(row)!.row, now) : row;
      await options.change(stored);
      settle(row, stored);
    }
    async function remove(row: T): Promise<void> {
      await untilGone(options.remove!(row));
      letGo(row);
    }
    const answers = await Promise.allSettled([
      ...sent().map((row) => (held(row)?.content ? change(row) : add(row))),
      ...removed().map(remove),
    ]);
    const failures = answers.filter((answer) => answer.status === 'rejected');
    // Its text alone: what may have been made all the same is found by the next save.
    for (const { reason } of failures) notifications.toastrError((reason as Error).message);
    return !failures.length;
  }
  async function save(): Promise<void> {
    if (!canSave()) return;
    isSaving.set(true);
    if ((await send()) && options.success) notifications.toastrSuccess(options.success);
    isSaving.set(false);
  }
  return { rows, fields, hasChanges, isSaving, isValid, canSave, send, save, showErrors };
}
