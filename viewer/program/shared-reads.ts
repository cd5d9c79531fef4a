import { inject, Injectable } from '@angular/core';
import { VIEWER_PROGRAM } from './viewer-program';

/** For what several parts of a page ask for at the same moment: one request answers them all. */
@Injectable({ providedIn: 'root' })
export class SharedReads {
  private readonly program = inject(VIEWER_PROGRAM);
  private readonly pending = new Map<string, Promise<unknown>>();

  get<T>(path: string): Promise<T> {
    const pending = this.pending.get(path);
    if (pending) return pending as Promise<T>;
    const answer = this.program.get<T>(path).finally(() => this.pending.delete(path));
    this.pending.set(path, answer);
    return answer;
  }
}
