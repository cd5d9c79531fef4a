import { computed, DestroyRef, inject, linkedSignal, type Signal, type WritableSignal } from '@angular/core';
import { type FieldTree, form, type SchemaOrSchemaFn, submit } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { NotificationService } from '../notifications/notification.service';
import { changesOf, isSame } from './changes';
import { mergedFields } from './merged';
import type { SavedRows } from './saved-rows';
import { unsavedWork, UnsavedWorkService } from './unsaved-work.service';

/** What a Save button needs to know. */
export interface Saving {
  /** There is something to save, and nothing speaks against it. */
  readonly canSave: Signal<boolean>;
  readonly isSaving: Signal<boolean>;
  /** The form holds values that are not stored, valid or not. */
  readonly hasChanges: Signal<boolean>;
  readonly isValid: Signal<boolean>;
  /** Whether the member may save it, where the form knows that. */
  readonly canEdit?: Signal<boolean>;
  save(): Promise<void>;
  /** Shows what keeps it from being saved, also at fields that nobody has touched. */
  showErrors(): void;
}
export interface SavedForm<T> extends Saving {
  readonly fields: FieldTree<T>;
}
export interface SavedFormOptions<T> {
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
  /** Asks before a save that takes along what others have written. */
  readonly confirm?: (values: T, stored: T) => Promise<boolean>;
  /**
   * Where the values hold records of their own: gives those that were typed on during a save the ids that it has made.
   * Else the next save would make them again.
   */
  readonly takeIds?: (typed: T, sent: T, stored: T) => T;
  /** Rows below the record, which are sent once the record itself is stored. */
  readonly rows?: Pick<SavedRows<unknown>, 'hasChanges' | 'isValid' | 'send' | 'showErrors'>;
  /** The toast after a save. */
  readonly success: string | (() => string);
  /** All is stored, and told. */
  readonly done?: () => unknown;
  /** Where a save leads to, unless the member is on the way elsewhere or has typed on meanwhile. */
  readonly saved?: () => unknown;
  /** The address of the screen, where its tabs share the form. */
  readonly keptBelow?: () => string | undefined;
}

const isAny = (changes: object) => Object.keys(changes).length > 0;
/** Whether all that is wrong is stored so already: a rule may be younger than a record. What is missing isn't stored. */
function hasStoredErrors(fields: FieldTree<unknown>, stored: FieldTree<unknown>): boolean {
  const errorsOf = (tree: FieldTree<unknown>) =>
    tree()
      .errorSummary()
      .map(({ fieldTree, formField: _field, ...error }) => ({
        ...error,
        value: String(fieldTree().value() ?? '').trim(),
      }));
  const storedErrors = errorsOf(stored);
  return errorsOf(fields).every((error) => error.value && storedErrors.some((each) => isSame(each, error)));
}

/**
 * A form over a copy of stored values, so that nothing typed reaches the record before it is saved. Each value follows
 * the stored one until the member changes it; a refused one stays in the form, to be mended and saved again.
 */
export function savedForm<T extends object>(options: SavedFormOptions<T>): SavedForm<T> {
  const { record, stored, rules, takeIds, rows, keptBelow } = options;
  const notifications = inject(NotificationService);
  const router = inject(Router);
  const { isUploading } = inject(UnsavedWorkService);
  const screen = inject(DestroyRef);

  const source = computed(() => ({ record: record(), values: stored() }), { equal: isSame });
  /** What was sent last. Its new entries take the ids that they were stored with, also when only the answer was lost. */
  let sent: T | undefined;
  const withIds = (typed: T, now: T) => (takeIds && sent ? takeIds(typed, sent, now) : typed);
  let isUnderWay = false;
  const values = linkedSignal<{ record: unknown; values: T }, T>({
    source,
    computation: (now, before) => {
      const copy = structuredClone(now.values);
      if (!before || before.source.record !== now.record) return copy;
      // The end of a save says what becomes of the values.
      return isUnderWay ? before.value : mergedFields(withIds(before.value, copy), before.source.values, copy);
    },
  });
  const formOver = (model: WritableSignal<T>) => (rules ? form(model, rules) : form(model));
  const fields = formOver(values);
  const storedFields = formOver(linkedSignal(() => source().values));
  const isSaving = computed(() => fields().submitting());
  /** What is stored already keeps nobody from saving something else. */
  const isValid = computed(
    () => (fields().valid() || hasStoredErrors(fields, storedFields)) && (rows?.isValid() ?? true),
  );
  const changes = computed(() => changesOf(values(), source().values));
  const hasChanges = computed(() => isAny(changes()) || !!rows?.hasChanges() || !!options.isReady?.());
  const canSave = computed(() => !isSaving() && !isUploading() && isValid() && hasChanges());
  unsavedWork({ hasChanges, isSaving, keptBelow });

  async function send(): Promise<boolean> {
    const [pressed, before] = [values(), source()];
    isUnderWay = true;
    try {
      await options.refresh?.();
      // Nobody comes to another record before this save has ended, unless the changes were taken back.
      if (record() !== before.record) return false;
      const now = source().values;
      const own = mergedFields(withIds(pressed, now), before.values, now);
      const ownChanges = changesOf(own, now);
      sent = own;
      // A record that is stored already needn't be sent for its rows.
      if (isAny(ownChanges) || record() === undefined || options.isReady?.()) await options.save(own, ownChanges);
      const answer = structuredClone(source().values);
      // What was typed since Save was pressed is for the next one.
      values.set(mergedFields(withIds(values(), answer), withIds(pressed, answer), answer));
      sent = undefined;
    } catch (failure) {
      values.set(mergedFields(values(), before.values, structuredClone(source().values)));
      notifications.toastrError(failure);
      return false;
    } finally {
      isUnderWay = false;
    }
    if (!isAny(changes())) fields().reset();
    return rows?.send() ?? true;
  }
  async function save(): Promise<void> {
    if (!canSave()) return;
    if (options.confirm && !(await options.confirm(values(), source().values))) return;
    notifications.closeErrors();
    const success = typeof options.success === 'string' ? options.success : options.success();
    let isDone = false;
    await submit(fields, {
      ignoreValidators: 'all', // `canSave` has judged
      action: async () => {
        isDone = await send();
      },
    });
    if (!isDone) return;
    notifications.toastrSuccess(success);
    options.done?.();
    const hasTypedOn = isAny(changes()) || !!rows?.hasChanges() || isUploading();
    if (!screen.destroyed && !router.currentNavigation() && !hasTypedOn) options.saved?.();
  }
  function showErrors(): void {
    fields().markAsTouched();
    rows?.showErrors();
  }
  return { fields, hasChanges, isSaving, isValid, canSave, save, showErrors };
}
