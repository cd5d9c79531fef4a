/** A set after a press on one of its boxes: with the entry, or without the one that it had. */
export function toggled<T>(entries: ReadonlySet<T>, entry: T): ReadonlySet<T> {
  const others = new Set(entries);
  if (!others.delete(entry)) others.add(entry);
  return others;
}
