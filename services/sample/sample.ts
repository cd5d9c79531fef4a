import type { Api } from '../engine/api.ts';
import { applets } from './applets.ts';
import { catalogue } from './catalogue.ts';
import { people } from './people.ts';

/** Fills an empty store with data worth looking at. */
export function fillWithSamples(api: Api): void {
  for (const [name, records] of Object.entries({ ...catalogue, ...people, ...applets })) {
    for (const record of records) api.put(name, record);
  }
}
