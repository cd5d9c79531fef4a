/** What the first page has asked for, by its path, until the program asks for the same. */
type Answers = Map<string, Promise<unknown>>;
const room = globalThis as { firstAnswers?: Answers };

export function keepAnswer<T>(path: string, answer: Promise<T>): Promise<T> {
  (room.firstAnswers ??= new Map()).set(path, answer);
  return answer;
}

/** For the program: an answer that is on its way, once. One that has failed is asked for again. */
export function takeAnswer<T>(path: string, read: () => Promise<T>): Promise<T> {
  const answer = room.firstAnswers?.get(path) as Promise<T> | undefined;
  room.firstAnswers?.delete(path);
  return answer?.catch(read) ?? read();
}
