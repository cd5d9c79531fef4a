/** What the first page has asked for, by its path, until the program asks for the same. */
const room = globalThis as { firstAnswers?: Map<string, Promise<unknown>> };

/** With the status 0 there was none. */
export interface FailedAnswer {
  readonly status: number;
  readonly error: string;
}

export function keepAnswer<T>(path: string, answer: Promise<T>): Promise<T> {
  room.firstAnswers ??= new Map();
  room.firstAnswers.set(path, answer);
  addEventListener('hashchange', () => room.firstAnswers?.delete(path), { once: true }); // another page is asked for
  return answer;
}

/** For the program, once: later it wants to know what has changed. Rejects with a `FailedAnswer`. */
export function takeAnswer<T>(path: string): Promise<T> | undefined {
  const answer = room.firstAnswers?.get(path);
  room.firstAnswers?.delete(path);
  return answer as Promise<T> | undefined;
}
