import { isSame } from './changes';

type Values = Readonly<Record<string, unknown>>;
const isGroup = (value: unknown): value is Values =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const idsOf = (value: Values) => JSON.stringify(Object.entries(value).filter(([key]) => key.endsWith('Id')));
/** What an entry of a list is found by in another version of the list. */
const entryKey = (entry: unknown) => (isGroup(entry) ? idsOf(entry) : JSON.stringify(entry));
const hasKey = (entry: unknown) => (isGroup(entry) ? idsOf(entry) !== '[]' : !Array.isArray(entry));

/**
 * What has become of `before` when two have changed it: the member's own changes in what others have stored by now. They
 * meet field by field, also in groups of fields and in the records of a list; where both have changed one, the own counts.
 */
export function merged<T>(own: T, before: unknown, now: T): T {
  // What is the same stays the same object: else a list's fields would be drawn anew under the hands of whoever types.
  if (isSame(own, now) || isSame(now, before)) return own;
  if (isSame(own, before)) return now;
  if (Array.isArray(own) && Array.isArray(now)) {
    return mergedLists(own, Array.isArray(before) ? before : [], now) as T;
  }
  // With other ids it is another record: nothing is mixed.
  return isGroup(own) && isGroup(now) && idsOf(own) === idsOf(now) ? mergedFields(own, before, now) : own;
}
export function mergedFields<T extends object>(own: T, before: unknown, now: T): T {
  const [then, current] = [Object(before), now] as [Values, Values];
  const fields = Object.entries(own).map(([key, value]) => [key, merged(value, then[key], current[key])]);
  // Forms mark the entries of their lists, and know them again by that.
  return { ...now, ...own, ...Object.fromEntries(fields) };
}
function mergedLists(own: readonly unknown[], before: readonly unknown[], now: readonly unknown[]): readonly unknown[] {
  const isTable = own.length === now.length && [...own, ...now].every(Array.isArray); // a week's hours, day by day
  if (isTable) return own.map((row, place) => merged(row, before[place], now[place]));
  if (![...own, ...now].every(hasKey)) return own;
  const [ownOnes, former, current] = [own, before, now].map(
    (list) => new Map(list.map((each) => [entryKey(each), each])),
  );
  // What others have deleted stays when the member has changed it: the change would be lost without a word.
  const isLeft = ([key, entry]: [string, unknown]) => current!.has(key) || !isSame(entry, former!.get(key));
  const isAdded = ([key]: [string, unknown]) => !ownOnes!.has(key) && !former!.has(key);
  return [
    ...[...ownOnes!].filter(isLeft).map(([key, entry]) => merged(entry, former!.get(key), current!.get(key) ?? entry)),
    ...[...current!].filter(isAdded).map(([, entry]) => entry),
  ];
}
