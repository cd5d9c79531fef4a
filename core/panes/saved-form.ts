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
  /** What was sent last, and of which record, until an answer has told what became of it. */
  let sent: { readonly record: unknown; readonly values: T; readonly isUnderWay: boolean } | undefined;
  const withIds = (typed: T, stored: T) => (takeIds && sent ? takeIds(typed, sent.values, stored) : typed);
  /** The member's own values in the record as it is stored by now. */
  function followed(typed: T, before: T, now: T): T {
    if (!sent || sent.record !== record()) return mergedFields(typed, before, now);
    const own = withIds(typed, now);
    const met = mergedFields(own, before, now);
    // What the member has changed back during the save is a change again.
    return sent.isUnderWay ? mergedFields(own, withIds(sent.values, now), met) : met;
  }
  const values = linkedSignal<{ record: unknown; values: T }, T>({
    source,
    computation: (now, before) => {
      const copy = structuredClone(now.values);
      if (!before || before.source.record !== now.record) return copy;
      return followed(before.value, before.source.values, copy);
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
    const [typed, before] = [values(), source()];
    try {
      await options.refresh?.();
      // Nobody comes to another record before this save has ended, unless the changes were taken back.
      if (record() !== before.record) return false;
      // What is typed while the record is read again may be half a word: it is for the next save.
      const own = followed(typed, before.values, source().values);
      values(); // takes over what others have stored, before it can seem changed back from what is sent
      const ownChanges = changesOf(own, source().values);
      sent = { record: record(), values: own, isUnderWay: true };
      // A record that is stored already needn't be sent for its rows.
      if (isAny(ownChanges) || record() === undefined || options.isReady?.()) await options.save(own, ownChanges);
    } catch (failure) {
      if (sent) sent = { ...sent, isUnderWay: false };
      notifications.toastrError(failure);
      return false;
    }
    const answer = structuredClone(source().values);
    // What was typed in the meantime is for the next save.
    values.set(mergedFields(withIds(values(), answer), withIds(sent.values, answer), answer));
    sent = undefined;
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
