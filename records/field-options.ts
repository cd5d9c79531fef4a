import { FieldType, type FieldSettings } from './field.ts';

interface FieldOption {
  readonly text: string;
  readonly id: string;
  /** As the designer wrote it: "Bad=0". Without an id it is all three. */
  readonly entry: string;
}

/** The options of a choice field. Blanks belong to them, but nobody could tell what one without a text means. */
export function fieldOptions({ predefinedValues }: Pick<FieldSettings, 'predefinedValues'>): FieldOption[] {
  const options = predefinedValues.map((entry) => {
    const [text = '', id = text] = entry.split('=');
    return { text, id, entry };
  });
  return options.filter(({ text }) => text.trim());
}

/**
 * The options that a stored value holds, joined by ",". Known ones are found first: "Tea, black" is one. What the
 * field offers no more is kept as it stands.
 */
export function readChoices(value: string, known: readonly string[]): string[] {
  const longestFirst = known.filter(Boolean).toSorted((a, b) => b.length - a.length);
  const choices: string[] = [];
  for (let rest = value; rest;) {
    const choice = longestFirst.find((each) => `${rest},`.startsWith(`${each},`)) ?? rest.split(',', 1)[0]!;
    choices.push(choice);
    rest = rest.slice(choice.length + 1);
  }
  return choices;
}

/** The chosen options, whether a record keeps them whole or by their ids; what is no option of the field stands as it is. */
export function chosenOptions(field: FieldSettings, value: string): FieldOption[] {
  const options = fieldOptions(field);
  const known = options.flatMap(({ entry, id }) => [entry, id]);
  const choices = field.fieldType === FieldType.MultipleChoice ? readChoices(value, known) : value ? [value] : [];
  return choices.map(
    (choice) =>
      options.find(({ entry }) => entry === choice) ??
      options.find(({ id }) => id === choice) ?? { text: choice, id: choice, entry: choice },
  );
}

/** The chosen options that the field still has, in its own order. */
export function shownOptions(field: FieldSettings, value: string): FieldOption[] {
  const chosen = chosenOptions(field, value).map(({ entry }) => entry);
  return fieldOptions(field).filter(({ entry }) => chosen.includes(entry));
}

/** All options, and behind them the chosen ones that the field has no more: what was chosen can still be read. */
export function optionsWith(field: FieldSettings, value: string): FieldOption[] {
  const options = fieldOptions(field);
  const isOffered = (entry: string) => options.some((option) => option.entry === entry);
  return [...options, ...chosenOptions(field, value).filter(({ entry }) => !isOffered(entry))];
}
