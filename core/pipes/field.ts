/** Reads a field, or one inside nested records: "user.user.name". A missing step gives undefined. */
export function readField(item: unknown, field: string): unknown {
  const names = field.split('.');
  return names.reduce<unknown>((value, name) => (value as Record<string, unknown> | null | undefined)?.[name], item);
}
