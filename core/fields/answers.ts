import { computed, linkedSignal, signal, type Signal } from '@angular/core';
import { applyEach, type FieldTree, form, validate } from '@angular/forms/signals';
import {
  type Field,
  type FieldGroup,
  fieldProblems,
  FieldType,
  type FieldValue,
  firstValue,
  inOrder,
} from '@velko/records/field';

export interface Question {
  readonly field: Field;
  readonly answer: FieldTree<string>;
}
export interface QuestionGroup {
  readonly group: FieldGroup;
  readonly questions: readonly Question[];
  readonly isValid: Signal<boolean>;
}
/** An answer as it is sent: a number that was typed goes out as one. */
export interface SentValue {
  readonly fieldId: number;
  readonly valueId: number;
  readonly value: string | number | null;
}
export interface Answers {
  /** What is asked, in its order. */
  readonly groups: Signal<readonly QuestionGroup[]>;
  readonly isValid: Signal<boolean>;
  /** There are answers that are not stored. */
  readonly isChanged: Signal<boolean>;
  /** A file is on its way: the answers are not complete. */
  readonly isUploading: Signal<boolean>;
  /** What is to be sent. Fields that are not shown are left out. */
  values(): readonly SentValue[];
  /** Called when `sent` is stored, and `stored` tells so. What was typed meanwhile stays, as a change. */
  settle(sent: readonly SentValue[]): void;
  reportUpload(fieldId: number, isRunning: boolean): void;
}
interface Options {
  readonly groups: () => readonly FieldGroup[];
  /** The stored answers. A field that has none begins with its default. */
  readonly stored: () => readonly FieldValue[];
  /** Answers that were given earlier, but never stored. */
  readonly draft?: () => readonly FieldValue[];
  readonly showsHidden?: () => boolean;
}
/** Answers by the ids of their fields. */
type Values = Readonly<Record<string, string>>;

/**
 * The answers to a form's fields while somebody gives them. Called while a component is made that belongs to one record:
 * another record gets a component of its own, so that no answer, error or upload reaches it.
 */
export function answers({ groups, stored, draft, showsHidden }: Options): Answers {
  const shown = computed(() =>
    inOrder(groups()).map((group) => ({ group, fields: inOrder(group.fields).filter(isShown) })),
  );
  const fields = computed(
    () => new Map(shown().flatMap((each) => each.fields.map((field) => [`${field.fieldId}`, field]))),
  );
  const storedValues = computed(() => new Map(stored().map((value) => [value.fieldId, value])));
  const first = computed(() =>
    mapValues(fields(), (field) => storedValues().get(field.fieldId)?.value ?? firstValue(field)),
  );
  const values = linkedSignal<Values, Values>({
    source: first,
    computation(now, before) {
      if (!before) return { ...now, ...only(now, draft?.() ?? []) };
      const isTyped = (id: string) => id in before.value && before.value[id] !== before.source[id];
      return mapValues(Object.entries(now), (value, id) => (isTyped(id) ? before.value[id]! : value));
    },
  });
  const tree = form(values, (path) =>
    applyEach(path, (answer) =>
      validate(answer, ({ key, value }) => {
        const field = fields().get(key());
        return field && fieldProblems(field, value()).map((kind) => ({ kind }));
      }),
    ),
  );
  const uploads = signal<ReadonlySet<number>>(new Set());

  function isShown({ isHidden }: Field): boolean {
    return !isHidden || !!showsHidden?.();
  }
  return {
    groups: computed(() =>
      shown().map(({ group, fields }) => {
        const questions = fields.map((field) => ({ field, answer: tree[field.fieldId]! }));
        return { group, questions, isValid: computed(() => questions.every(({ answer }) => answer().valid())) };
      }),
    ),
    isValid: computed(() => tree().valid()),
    isChanged: computed(() => Object.entries(values()).some(([id, value]) => value !== first()[id])),
    isUploading: computed(() => uploads().size > 0),
    values: () =>
      [...fields()].map(([id, { fieldId, fieldType }]) => {
        const value = values()[id]!;
        const isTypedNumber = fieldType === FieldType.Numeric && value !== first()[id];
        return {
          fieldId,
          valueId: storedValues().get(fieldId)?.valueId ?? 0,
          value: !isTypedNumber ? value : value ? Number(value) : null,
        };
      }),
    settle(sent) {
      const texts = new Map(sent.map(({ fieldId, value }) => [`${fieldId}`, String(value ?? '')]));
      values.update((now) =>
        mapValues(Object.entries(now), (value, id) => (value === texts.get(id) ? first()[id]! : value)),
      );
      tree().reset();
    },
    reportUpload: (fieldId, isRunning) =>
      uploads.update((before) => {
        const others = [...before].filter((id) => id !== fieldId);
        return new Set(isRunning ? [...others, fieldId] : others);
      }),
  };
}

function mapValues<T>(entries: Iterable<readonly [string, T]>, change: (value: T, id: string) => string): Values {
  return Object.fromEntries([...entries].map(([id, value]) => [id, change(value, id)]));
}
/** A draft may hold answers to fields that are gone. */
function only(known: Values, draft: readonly FieldValue[]): Values {
  return Object.fromEntries(
    draft.filter(({ fieldId }) => fieldId in known).map(({ fieldId, value }) => [fieldId, value]),
  );
}
