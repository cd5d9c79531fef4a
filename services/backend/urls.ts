import { isOpenableUrl, isReservedUrl } from '../../records/reserved-urls.ts';
import type { Api } from '../engine/api.ts';
import { Refusal } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';

type IsRival = (record: Json) => boolean;

/** An address segment made from a name ("Café Lotsen" → "cafe-lotsen") that no other record has. */
export function freeUrl(api: Api, name: string, text: string, isRival: IsRival = () => true): string {
  const plain = text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  const segment = plain.replace(/[^a-z0-9]+/g, '-').replace(/^-+|-+$/g, '') || 'sida';
  const isTaken = (url: string) => isReservedUrl(url) || api.where(name, 'url', url).some(isRival);
  for (let number = 1; ; number++) {
    const url = number === 1 ? segment : `${segment}-${number}`;
    if (!isTaken(url)) return url;
  }
}
/** The address that a record asks for, or a free one. `rival` says who else may have it: "applet". */
export function urlFor(api: Api, name: string, values: Json, isRival: IsRival, rival: string): string {
  const wanted = String(values['url'] || 'auto');
  if (wanted === 'auto') return freeUrl(api, name, String(values['name']), isRival);
  if (!isOpenableUrl(wanted)) throw new Refusal(409, `No browser can open the address "${wanted}"`);
  if (isReservedUrl(wanted)) throw new Refusal(409, `The address "${wanted}" is the app’s own`);
  if (api.where(name, 'url', wanted).some(isRival))
    throw new Refusal(409, `Another ${rival} has the address "${wanted}"`);
  return wanted;
}
