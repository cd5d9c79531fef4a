import { ApiFailure } from '@velko/core/api/api-failure';

/** With the status 0 there was none. */
export interface FailedAnswer {
  readonly status: number;
  readonly error: string;
}
/** What the first page has asked for, by its path, until the program asks for the same. */
const room = globalThis as { firstAnswers?: Map<string, Promise<unknown>> };

/** `answer` rejects with a `FailedAnswer`. */
export function keepAnswer<T>(path: string, answer: Promise<T>): Promise<T> {
  room.firstAnswers ??= new Map();
  room.firstAnswers.set(path, answer);
  addEventListener('hashchange', () => room.firstAnswers?.delete(path), { once: true }); // another page is wanted
  return answer;
}

export const firstAnswers = () => [...(room.firstAnswers?.values() ?? [])];

/** For the program: what is on its way already is not asked for again, once. */
export function takeAnswer<T>(path: string, read: () => Promise<T>): Promise<T> {
  const answer = room.firstAnswers?.get(path) as Promise<T> | undefined;
  room.firstAnswers?.delete(path);
  const onFailure = (failure: FailedAnswer) => {
    if (failure.status === 401) return read(); // which may renew the person's sign-in first
    throw new ApiFailure(failure);
  };
  return answer?.catch(onFailure) ?? read();
}
