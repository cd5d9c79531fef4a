import type { Api } from '../engine/api.ts';
import { Refusal } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';

/** What the services answer, or the status with which they refuse. */
export function asked(api: Api, request: Parameters<Api['answer']>[0]): Json | number {
  try {
    return api.answer(request) as Json;
  } catch (refusal) {
    if (refusal instanceof Refusal) return refusal.status;
    throw refusal;
  }
}
