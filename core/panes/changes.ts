export const isSame = (a: unknown, b: unknown): boolean => JSON.stringify(a) === JSON.stringify(b);

/** Those values that differ from what they were before. */
export function changesOf<T extends object>(values: T, before: Partial<T>): Partial<T> {
  const entries = Object.entries(values) as [keyof T, unknown][];
  return Object.fromEntries(entries.filter(([key, value]) => !isSame(value, before[key]))) as Partial<T>;
}
