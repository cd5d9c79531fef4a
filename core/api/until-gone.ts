import { ApiFailure } from './api-failure';

/** What is gone already needs no deleting: others may have done it, or an earlier try whose answer was lost. */
export async function untilGone(deletion: Promise<unknown>): Promise<void> {
  await deletion.catch((failure: unknown) => {
    if (!(failure instanceof ApiFailure && failure.status === 404)) throw failure;
  });
}
