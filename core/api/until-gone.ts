import { ApiFailure } from './api-failure';

/** What may be gone meanwhile: then there is nothing to show, and nothing to tell. */
export function unlessGone<T>(answer: Promise<T>): Promise<T | undefined> {
  return answer.catch((failure: unknown) => {
    if (failure instanceof ApiFailure && failure.status === 404) return undefined;
    throw failure;
  });
}
/** What is gone already needs no deleting: others may have done it, or an earlier try whose answer was lost. */
export async function untilGone(deletion: Promise<unknown>): Promise<void> {
  await unlessGone(deletion);
}
