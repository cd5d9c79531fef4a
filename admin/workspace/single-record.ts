import { inject, type Signal } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiFailure } from '@velko/core/api/api-failure';
import { ApiService } from '@velko/core/api/api.service';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { camelCase } from '@velko/records/key-case';

const CONFLICT = 409;

/** A kind of record of which each applet, or each object, has one at most. */
export interface SingleRecordKind {
  /** "api/appletqrcodes" */
  readonly resource: string;
  /** Its keys begin with it: an "AppletQRCode" has an `AppletQRCodeId`. */
  readonly record: string;
}
interface SingleRecord<T> extends Pick<Loaded<unknown>, 'hasFailed' | 'reload'> {
  /** Null while there is none; undefined until that is known. */
  readonly value: Signal<T | null | undefined>;
  /**
   * Makes the record with the first save. The next ones send it whole too: what the member has changed, in what others have
   * stored by then.
   */
  save(values: object, changes: object): Promise<T>;
}

const namesOf = (owner: Applet | AppletObject) =>
  'appletObjectGuid' in owner
    ? { guid: owner.appletObjectGuid, id: { AppletObjectId: owner.appletObjectId } }
    : { guid: owner.appletGuid, id: { AppletId: owner.appletId } };

/** The one record of its kind that belongs to an applet or an object. */
export function singleRecord<T extends object>(
  kind: () => SingleRecordKind,
  owner: () => Applet | AppletObject | undefined,
): SingleRecord<T> {
  const api = inject(ApiService);
  const path = () => {
    const current = owner();
    return current && kind().resource + address`/${namesOf(current).guid}`;
  };
  const read = (path: string) => api.get<T | null>(path);
  const { value, hasFailed, reload } = loaded(path, read);

  async function save(values: object, changes: object): Promise<T> {
    const { resource, record } = kind();
    const { id } = namesOf(owner()!);
    const key = camelCase(record);
    const send = (stored?: T | null): Promise<T> => {
      const before = (stored ?? {}) as Record<string, unknown>;
      const ids = { [`${record}Id`]: before[`${key}Id`] ?? 0, ...id };
      const guid = before[`${key}Guid`];
      if (!guid) return api.post(resource, { ...ids, ...values, ...changes });
      const kept = Object.entries(values).map(([name, value]) => [name, before[camelCase(name)] ?? value]);
      const body = { ...ids, ...Object.fromEntries(kept), ...changes, [`${key}Guid`]: guid };
      return api.put(resource + address`/${String(guid)}`, body);
    };
    const ownPath = path()!;
    const answer = await (value() ? send((await read(ownPath)) ?? value()) : orChange(send, () => read(ownPath)));
    if (path() === ownPath) value.set(answer); // the member may have gone on to another one
    return answer;
  }
  return { value, hasFailed, reload, save };
}

/** Makes the record; or changes it, where an earlier try whose answer was lost, or somebody else, has made it. */
async function orChange<T>(send: (before?: T | null) => Promise<T>, read: () => Promise<T | null>): Promise<T> {
  try {
    return await send();
  } catch (failure) {
    const stored = failure instanceof ApiFailure && failure.status === CONFLICT && (await read());
    if (stored) return send(stored);
    throw failure;
  }
}
