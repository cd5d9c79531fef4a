import type { Api } from '../engine/api.ts';
import type { Json } from '../engine/store.ts';

/** An address segment made from a name ("Café Lotsen" → "cafe-lotsen") that no other record has. */
export function freeUrl(api: Api, name: string, text: string, isRival: (record: Json) => boolean = () => true): string {
  const plain = text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  const segment = plain.replace(/[^a-z0-9]+/g, '-').replace(/^-+|-+$/g, '') || 'sida';
  const isTaken = (url: string) => api.where(name, 'url', url).some(isRival);
  for (let number = 1; ; number++) {
    const url = number === 1 ? segment : `${segment}-${number}`;
    if (!isTaken(url)) return url;
  }
}
