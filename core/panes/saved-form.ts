import { computed, inject, linkedSignal, type Signal } from '@angular/core';
import { type FieldTree, form, type SchemaOrSchemaFn, submit } from '@angular/forms/signals';
import { NotificationService } from '../notifications/notification.service';

/** What a Save button needs to know. */
export interface Saving {
  /** There is something to save, and nothing speaks against it. */
  readonly canSave: Signal<boolean>;
  readonly isSaving: Signal<boolean>;
  save(): Promise<void>;
}
export interface SavedForm<T> extends Saving {
  readonly fields: FieldTree<T>;
  /** The form holds values that are not stored, valid or not. */
  readonly hasChanges: Signal<boolean>;
}
interface Options<T> {
  /** Which record the values belong to, its guid for example: what was typed for one is never saved into another. */
  readonly record: () => unknown;
  /** The form's values as they are stored. */
  readonly stored: () => T;
  readonly rules?: SchemaOrSchemaFn<T>;
  /** Sends the values. Before it is done, `stored` gives those of the answer. */
  readonly save: (values: T) => Promise<unknown>;
  /**
   * Where the values hold records of their own: gives those that were typed on during a save the ids that it has made.
   * Else the next save would make them again.
   */
  readonly takeIds?: (typed: T, sent: T, stored: T) => T;
  /** The toast after a save. */
  readonly success: string | (() => string);
}

const isSame = (a: unknown, b: unknown): boolean => JSON.stringify(a) === JSON.stringify(b);

/**
 * A form over a copy of stored values, so that nothing typed reaches the record before it is saved. The copy follows
 * the stored values until the member changes it; a refused one stays in the form, to be mended and saved again.
 */
export function savedForm<T extends object>(options: Options<T>): SavedForm<T> {
  const { record, stored, rules, save, takeIds, success } = options;
  const notifications = inject(NotificationService);
  const source = computed(() => ({ record: record(), values: stored() }), { equal: isSame });
  const values = linkedSignal<{ record: unknown; values: T }, T>({
    source,
    computation: (now, before) => {
      const isTyped = before?.source.record === now.record && !isSame(before?.value, before?.source.values);
      return before && isTyped ? before.value : structuredClone(now.values);
    },
  });
  const fields = rules ? form(values, rules) : form(values);
  const isSaving = computed(() => fields().submitting());
  const hasChanges = computed(() => !isSame(values(), source().values));
  const canSave = computed(() => !isSaving() && fields().valid() && hasChanges());

  async function send(): Promise<undefined> {
    const sent = values();
    const text = typeof success === 'string' ? success : success();
    if (!(await notifications.report(save(sent), text))) return;
    if (values() === sent) {
      values.set(structuredClone(source().values));
      fields().reset();
    } else if (takeIds) values.update((typed) => takeIds(typed, sent, source().values)); // typed for the next save
  }
  return {
    fields,
    hasChanges,
    isSaving,
    canSave,
    async save() {
      if (canSave()) await submit(fields, { action: send });
    },
  };
}
