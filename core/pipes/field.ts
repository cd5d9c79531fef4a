/** The name of a field, or of one inside nested records: "user.user.name". */
export type FieldPath<T> = (keyof T & string) | `${keyof T & string}.${string}`;

/** A missing step gives undefined. */
export function readField<T>(item: T, field: FieldPath<T>): unknown {
  const names = field.split('.');
  return names.reduce<unknown>((value, name) => (value as Record<string, unknown> | null | undefined)?.[name], item);
}
