/** A list or set after a press on one of its boxes: with the entry, or without the one that it had. */
export function toggled<T>(entries: ReadonlySet<T>, entry: T): ReadonlySet<T>;
export function toggled<T>(entries: readonly T[], entry: T): T[];
export function toggled<T>(entries: readonly T[] | ReadonlySet<T>, entry: T): T[] | ReadonlySet<T> {
  const all = new Set(entries);
  if (!all.delete(entry)) all.add(entry);
  return Array.isArray(entries) ? [...all] : all;
}
