/** A translation key, or what tells it once it is needed: it may depend on the record or the address. */
export type TextKey = string | (() => string);

export const textKey = (text: TextKey): string => (typeof text === 'string' ? text : text());
