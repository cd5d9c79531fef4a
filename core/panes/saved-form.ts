import { computed, DestroyRef, inject, linkedSignal, type Signal } from '@angular/core';
import { type FieldTree, form, type SchemaOrSchemaFn, submit } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { NotificationService } from '../notifications/notification.service';
import { changesOf, isSame } from './changes';
import { mergedFields } from './merged';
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
   * Reads the record again, so that `stored` gives it as it is by now: a save that sends more than the member has changed
   * begins with this, or it would undo what somebody else has stored in the meantime.
   */
  readonly refresh?: () => Promise<unknown>;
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
  /** Where a save leads to, unless the member is on the way elsewhere or has typed on meanwhile. */
  readonly saved?: () => unknown;
  /** The address of the screen, where its tabs share the form. */
  readonly keptBelow?: () => string | undefined;
}

const isAny = (changes: object) => Object.keys(changes).length > 0;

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
  /** What was sent last, until an answer has told what became of it. */
  let sent: T | undefined;
  const values = linkedSignal<{ record: unknown; values: T }, T>({
    source,
    computation: (now, before) => {
      const copy = structuredClone(now.values);
      if (!before || before.source.record !== now.record) return copy;
      const own = sent && takeIds ? takeIds(before.value, sent, copy) : before.value;
      return mergedFields(own, before.source.values, copy);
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
    try {
      await options.refresh?.();
      if (!isValid()) {
        showErrors(); // the member has typed on
        return false;
      }
      sent = values();
      // A record that is stored already needn't be sent for its rows.
      if (isAny(changes()) || record() === undefined || options.isReady?.()) await options.save(sent, changes());
    } catch (failure) {
      notifications.toastrError(failure);
      return false;
    }
    const answer = structuredClone(source().values);
    const [typed, stored] = [values(), sent].map((each) => (takeIds ? takeIds(each, sent!, answer) : each));
    sent = undefined;
    // What was typed in the meantime is for the next save.
    values.set(mergedFields(typed!, stored, answer));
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
    const hasTypedOn = isAny(changes()) || !!rows?.hasChanges();
    if (!screen.destroyed && !router.currentNavigation() && !hasTypedOn) options.saved?.();
  }
  function showErrors(): void {
    fields().markAsTouched();
    rows?.showErrors();
  }
  return { fields, hasChanges, isSaving, isValid, canSave, save, showErrors };
}
