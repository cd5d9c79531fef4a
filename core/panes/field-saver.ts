type SaveFields<T> = (seen: T, fields: Partial<T>) => Promise<T>;

/**
 * Stores the changed fields of a record that others change too, in other panes and other browsers: each time in the
 * record as it is stored by then, so that nobody's copy undoes what another has saved.
 */
export function fieldSaver<T extends object>(
  read: (seen: T) => Promise<T | null>,
  write: (record: T) => Promise<T | null>,
): SaveFields<T> {
  let last: Promise<unknown> = Promise.resolve();
  return (seen, fields) => {
    const changed = Object.entries(fields).filter(([, value]) => value !== undefined);
    // One after the other: each save reads what the one before has stored.
    const save = last.then(async () => {
      const record = { ...((await read(seen)) ?? seen), ...Object.fromEntries(changed) };
      return { ...record, ...(await write(record)) };
    });
    last = save.catch(() => undefined);
    return save;
  };
}
