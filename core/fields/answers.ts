import { computed, linkedSignal, type Signal } from '@angular/core';
import {
  applyEach,
  disabled,
  type FieldTree,
  form,
  MAX,
  MAX_NUMBER,
  metadata,
  MIN,
  MIN_NUMBER,
  REQUIRED,
  validate,
} from '@angular/forms/signals';
import {
  type Field,
  type FieldGroup,
  type FieldProblem,
  fieldProblems,
  FieldType,
  type FieldValue,
  inOrder,
} from '@velko/records/field';
import { chosenOptions } from '@velko/records/field-options';
import { firstValue } from '@velko/records/first-value';
import { merged } from '../panes/merged';

interface Question {
  readonly field: Field;
  /** A control that was emptied may give null. */
  readonly answer: FieldTree<string | null>;
  /** What the record holds by now: '' for nothing. */
  readonly stored: string;
}
interface QuestionGroup {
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
  /** What is to be sent. Fields that are not shown are left out. */
  values(): readonly SentValue[];
  /** Those of them that are not stored as they are: others may have changed the rest by now. */
  changes(): readonly SentValue[];
  /**
   * Waits until the answers are stored, and `stored` tells so, and counts them as unchanged. What was typed meanwhile
   * stays, as a change.
   */
  settle(save: Promise<unknown>): Promise<void>;
  /** Shows what is wrong, also with answers that nobody has touched. */
  showErrors(): void;
}
interface Options {
  readonly groups: () => readonly FieldGroup[];
  /** The stored answers. A field that has none begins with its default. */
  readonly stored: () => readonly FieldValue[];
  /** Answers that were given earlier, but never stored. */
  readonly draft?: () => readonly FieldValue[];
  readonly showsHidden?: () => boolean;
  readonly isReadOnly?: (field: Field) => boolean;
  /** As in `AnswerKeeping`. */
  readonly keepsIds?: boolean;
}

const MESSAGES: Record<FieldProblem, string> = {
  required: 'form-field.component.html.Required field',
  length: 'field-question.component.ts.Invalid length',
  range: 'field-question.component.ts.Invalid value',
  format: 'field-question.component.ts.Invalid format',
};

/**
 * The answers to a form's fields while somebody gives them. Called while a component is made that belongs to one record:
 * another record gets a component of its own, so that no answer, error or upload reaches it.
 */
export function answers({ groups, stored, draft, showsHidden, isReadOnly, keepsIds }: Options): Answers {
  const isShown = ({ isHidden }: Field) => !isHidden || !!showsHidden?.();
  const shown = computed(() =>
    inOrder(groups())
      .map((group) => ({ group, fields: inOrder(group.fields).filter(isShown) }))
      // Of a group whose fields are all hidden nobody sees the name either.
      .filter(({ group, fields }) => fields.length || !group.fields.length),
  );
  const fields = computed(() => new Map(shown().flatMap((each) => each.fields.map((field) => [key(field), field]))));
  const storedValues = computed(() => new Map(stored().map((value) => [key(value), value])));
  const first = computed(() => {
    const valueOf = (field: Field) => storedValues().get(key(field))?.value ?? firstValue(field, undefined, keepsIds);
    return new Map([...fields()].map(([id, field]) => [id, valueOf(field)]));
  });
  /** What a save is storing. */
  let sent: Readonly<Record<string, string | null>> | undefined;
  const isSince = (id: string, value: string | null) => !!sent && value !== sent[id];
  /** Two may tick options of one question at the same time: each keeps their own. */
  function withOthers(id: string, own: string | null, before?: string | null, now?: string): string | null {
    const field = fields().get(id);
    if (field?.fieldType !== FieldType.MultipleChoice) return own;
    const read = (value?: string | null) =>
      chosenOptions(field, value ?? '').map((option) => (keepsIds ? option.id : option.entry));
    return merged(read(own), read(before), read(now)).join(',');
  }
  /** Answers by the ids of their fields. */
  const values = linkedSignal<ReadonlyMap<string, string>, Readonly<Record<string, string | null>>>({
    source: first,
    computation(now, before) {
      const given = before
        ? // What was changed back during the save is a change again.
          Object.entries(before.value)
            .filter(([id, value]) => (value ?? '') !== before.source.get(id) || isSince(id, value))
            .map(([id, value]) => {
              const known = sent ? sent[id] : before.source.get(id);
              return [id, withOthers(id, value, known, now.get(id))] as const;
            })
        : (draft?.() ?? []).map((answer) => [key(answer), answer.value] as const);
      return { ...Object.fromEntries(now), ...Object.fromEntries(given.filter(([id]) => now.has(id))) };
    },
  });
  const isChanged = (id: string) => (values()[id] ?? '') !== first().get(id);

  const tree = form(values, (path) => {
    applyEach(path, (answer) => {
      validate(answer, ({ key, value }) => {
        const field = fields().get(key());
        const problems = field ? fieldProblems(field, value() ?? '') : [];
        // What was answered before a rule keeps nobody from saving something else, unless it is missing.
        const isStored = storedValues().get(key())?.value === value();
        return problems
          .filter((kind) => !isStored || kind === 'required')
          .map((kind) => ({ kind, message: MESSAGES[kind] }));
      });
      // What the controls themselves say of it: to screen readers, and to the arrows of a number.
      metadata(answer, REQUIRED, ({ key }) => !!fields().get(key())?.isRequired);
      metadata(answer, MIN_NUMBER, ({ key }) => fields().get(key())?.minValue || undefined);
      metadata(answer, MAX_NUMBER, ({ key }) => fields().get(key())?.maxValue || undefined);
      metadata(answer, MIN, () => MIN_NUMBER as never);
      metadata(answer, MAX, () => MAX_NUMBER as never);
      if (isReadOnly) disabled(answer, { when: ({ key }) => isReadOnly(fields().get(key())!) });
    });
  });
  const all = (): readonly SentValue[] =>
    [...fields()].map(([id, { fieldId, fieldType }]) => {
      const text = values()[id] ?? '';
      const isTypedNumber = fieldType === FieldType.Numeric && isChanged(id);
      const value = !isTypedNumber ? text : text ? Number(text) : null;
      return { fieldId, valueId: storedValues().get(id)?.valueId ?? 0, value };
    });

  return {
    groups: computed(() =>
      shown().map(({ group, fields }) => {
        const questions = fields.map((field) => {
          const id = key(field);
          return { field, answer: tree[id]!, stored: storedValues().get(id)?.value ?? '' };
        });
        return { group, questions, isValid: computed(() => questions.every(({ answer }) => answer().valid())) };
      }),
    ),
    isValid: computed(() => tree().valid()),
    isChanged: computed(() => [...fields().keys()].some(isChanged)),
    values: all,
    changes: () => all().filter((value) => isChanged(key(value)) || !storedValues().has(key(value))),
    async settle(save) {
      sent = values();
      try {
        await save;
        values.update((now) =>
          Object.fromEntries(
            Object.entries(now).map(([id, value]) => [id, isSince(id, value) ? value : first().get(id)!]),
          ),
        );
      } finally {
        sent = undefined;
      }
      tree().reset();
    },
    showErrors: () => tree().markAsTouched(),
  };
}

/** Records' keys are texts. */
const key = ({ fieldId }: { readonly fieldId: number }): string => String(fieldId);
