import { computed, DestroyRef, inject, linkedSignal, type Signal } from '@angular/core';
import { type FieldTree, form, type SchemaOrSchemaFn, submit } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { NotificationService } from '../notifications/notification.service';
import { changesOf, isSame } from './changes';
import type { SavedRows } from './saved-rows';
import { unsavedWork } from './unsaved-work.service';

/** What a Save button needs to know. */
export interface Saving {
  /** There is something to save, and nothing speaks against it. */
  readonly canSave: Signal<boolean>;
  readonly isSaving: Signal<boolean>;
  /** The form holds values that are not stored, valid or not. */
  readonly hasChanges: Signal<boolean>;
  readonly isValid: Signal<boolean>;
  save(): Promise<void>;
  /** Shows what keeps it from being saved, also at fields that nobody has touched. */
  showErrors(): void;
}
export interface SavedForm<T> extends Saving {
  readonly fields: FieldTree<T>;
}
interface Options<T> {
  /**
   * Which record the values belong to: what was typed for one is never saved into another. Its guid in the address, for
   * example; a new record has none.
   */
  readonly record: () => unknown;
  /** The form's values as they are stored. */
  readonly stored: () => T;
  readonly rules?: SchemaOrSchemaFn<T>;
  /** It can be saved though nothing was typed: a new record that needs nothing more, for example. */
  readonly isReady?: () => boolean;
  /**
   * Sends the values, or those that the member has changed: a record that others change too gets only these. Before it
   * is done, `stored` gives the values of the answer.
   */
  readonly save: (values: T, changes: Partial<T>) => Promise<unknown>;
  /**
   * Where the values hold records of their own: gives those that were typed on during a save the ids that it has made.
   * Else the next save would make them again.
   */
  readonly takeIds?: (typed: T, sent: T, stored: T) => T;
  /** Rows below the record, which are sent once the record itself is stored. */
  readonly rows?: Pick<SavedRows<unknown>, 'hasChanges' | 'isValid' | 'send' | 'showErrors'>;
  /** The toast after a save. */
  readonly success: string | (() => string);
  /** Where a save leads to, unless the member is on the way elsewhere. */
  readonly saved?: () => unknown;
  /** The address of the screen, where its tabs share the form. */
  readonly keptBelow?: () => string | undefined;
}

const isAny = (changes: object) => Object.keys(changes).length > 0;

/** What is the same stays the same object: else a list's fields would be made anew under the hands of whoever types. */
function keepSame<T extends object>(now: T, before: T): T {
  const same = Object.entries(before).filter(([key, value]) => isSame(value, now[key as keyof T]));
  return { ...now, ...Object.fromEntries(same) };
}

/**
 * A form over a copy of stored values, so that nothing typed reaches the record before it is saved. Each value follows
 * the stored one until the member changes it; a refused one stays in the form, to be mended and saved again.
 */
export function savedForm<T extends object>(options: Options<T>): SavedForm<T> {
  const { record, stored, rules, takeIds, rows, keptBelow } = options;
  const notifications = inject(NotificationService);
  const router = inject(Router);
  const screen = inject(DestroyRef);

  const source = computed(() => ({ record: record(), values: stored() }), { equal: isSame });
  const values = linkedSignal<{ record: unknown; values: T }, T>({
    source,
    computation: (now, before) => {
      const isOther = !before || before.source.record !== now.record;
      const copy = structuredClone(now.values);
      return isOther ? copy : keepSame({ ...copy, ...changesOf(before.value, before.source.values) }, before.value);
    },
  });
  const fields = rules ? form(values, rules) : form(values);
  const isSaving = computed(() => fields().submitting());
  const isValid = computed(() => fields().valid() && (rows?.isValid() ?? true));
  const changes = computed(() => changesOf(values(), source().values));
  const hasChanges = computed(() => isAny(changes()) || !!rows?.hasChanges() || !!options.isReady?.());
  const canSave = computed(() => !isSaving() && isValid() && hasChanges());
  unsavedWork({ hasChanges, isSaving, keptBelow });

  async function send(): Promise<boolean> {
    const sent = values();
    try {
      // A record that is stored already needn't be sent for its rows.
      if (isAny(changes()) || record() === undefined || options.isReady?.()) await options.save(sent, changes());
    } catch (failure) {
      notifications.toastrError(failure);
      return false;
    }
    const answer = source().values;
    const typed = changesOf(values(), sent); // in the meantime: it is for the next save
    const withIds = (design: T) => (takeIds ? takeIds(design, sent, answer) : design);
    values.set(keepSame(withIds({ ...structuredClone(answer), ...typed }), withIds(values())));
    if (!isAny(changes())) fields().reset();
    return rows?.send() ?? true;
  }
  async function save(): Promise<void> {
    if (!canSave()) return;
    notifications.closeErrors();
    const success = typeof options.success === 'string' ? options.success : options.success();
    let isDone = false;
    await submit(fields, {
      action: async () => {
        isDone = await send();
      },
    });
    if (!isDone) return;
    notifications.toastrSuccess(success);
    if (!screen.destroyed && !router.currentNavigation()) options.saved?.();
  }
  function showErrors(): void {
    fields().markAsTouched();
    rows?.showErrors();
  }
  return { fields, hasChanges, isSaving, isValid, canSave, save, showErrors };
}
