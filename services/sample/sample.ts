import { appletLetter, memberLetter } from '../backend/letters.ts';
import { isInvited } from '../backend/members.ts';
import type { Api } from '../engine/api.ts';
import type { Json } from '../engine/store.ts';
import { sendLetter } from '../outbox.ts';
import { localPlugins } from '../plugins/local-plugin.ts';
import { applets } from './applets.ts';
import { catalogue } from './catalogue.ts';
import { people } from './people.ts';

/** Whether the store was filled before the system learned its latest plug-ins and widgets. */
export function isOutdated(api: Api): boolean {
  const kinds = (records: readonly Json[] = []) => records.map(({ selector }) => selector).join();
  const latest = catalogue();
  return ['plugins', 'widgets'].some((name) => kinds(api.all(name)) !== kinds(latest[name]));
}

/** Gives a store that was filled earlier this version's kinds and layouts. Nobody else changes these. */
export function renewCatalogue(api: Api): void {
  for (const [name, records] of Object.entries(catalogue())) {
    for (const record of records) {
      const stored = api.get(name, record[api.idKey(name)]);
      if (stored) api.update(name, stored, record);
      else api.put(name, record);
    }
  }
}

/** Fills an empty store with data worth looking at. */
export function fillWithSamples(api: Api): void {
  // What stands in projects is of kinds that the applets have themselves.
  const ofPlugins = localPlugins().flatMap(({ samples }) => samples?.() ?? []);
  for (const tables of [catalogue(), people, applets, ...ofPlugins]) {
    for (const [name, records] of Object.entries(tables)) for (const record of records) api.put(name, record);
  }
  const letters = [
    ...api
      .all('subscriptionmembers')
      .filter(isInvited)
      .map((invitation) => memberLetter(invitation, api)),
    ...api
      .all('appletusers')
      .filter(isInvited)
      .map((invitation) => appletLetter([invitation], api)),
  ];
  for (const letter of letters) sendLetter(api, letter);
}
