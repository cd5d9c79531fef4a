import { Injectable, signal, untracked, type WritableSignal } from '@angular/core';
import { ApiFailure, isPerhapsMade } from '../api/api-failure';
import { hasNewerVersion, isMissingPart } from '../routing/newer-version';

export interface Toast {
  readonly text: string;
  readonly kind: 'success' | 'error' | 'question';
  readonly answers?: readonly Answer[];
  readonly shownAt: number;
  /**
   * What has failed so, and the name of its file: the message goes when all of it has succeeded, or has failed in
   * another way.
   */
  readonly attempts: WritableSignal<ReadonlyMap<unknown, string | undefined>>;
}
/** What a message offers; its text is a translation key. */
interface Answer {
  readonly text: string;
  readonly choose: () => void;
}
const SUCCESS_MS = 5000;
const PERHAPS_DONE =
  'notification.service.ts.No contact with the server. Perhaps it was done all the same: look before you try again.';

/** Shows results as toasts. A message is a translation key; any other text is shown as it stands. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  readonly toasts = signal<readonly Toast[]>([]);

  /**
   * Waits for something that was asked for and says how it went: `success`, unless that shows by itself, or the failure.
   * True when it succeeded. `by` as in `toastrError`.
   */
  async report(attempt: Promise<unknown>, success?: string, by?: unknown): Promise<boolean> {
    try {
      await attempt;
    } catch (failure) {
      this.toastrError(failure, undefined, by);
      return false;
    }
    if (by) this.closeFailed(by);
    if (success) this.toastrSuccess(success);
    return true;
  }

  /** Goes by itself after a while. */
  toastrSuccess(text: string): void {
    const toast = this.show({ text, kind: 'success' });
    setTimeout(() => this.close(toast), SUCCESS_MS);
  }

  /**
   * Stays until it is closed, its page is left or the member tries again, for which it may have a button. What is sent
   * again in other words is no longer the same request: there `by` says whose next try counts.
   */
  toastrError(failure: unknown, answers?: readonly Answer[], by?: unknown): void {
    const message = failure instanceof Object && 'message' in failure ? failure.message : failure;
    const told = isPerhapsMade(failure) ? PERHAPS_DONE : String(message);
    if (isMissingPart(told)) void this.toastrMissingPart('api.service.ts.No contact with the server', answers);
    else {
      const { failedFile } = Object(failure) as { readonly failedFile?: string };
      const attempt = by ?? (failure instanceof ApiFailure ? failure.request : (failedFile ?? failure));
      this.closeFailed(attempt);
      this.show({ text: told, kind: 'error', answers }, attempt, failedFile);
    }
  }

  /**
   * For a part of the program that could not be downloaded: says `text`, unless a new version has taken its place. Firefox
   * asks for a part only once in a page's life: whoever tries again there gets it by a reload.
   */
  async toastrMissingPart(text: string, answers: readonly Answer[] = []): Promise<void> {
    const reload = { text: 'notification.service.ts.Reload', choose: () => location.reload() };
    const newer = {
      text: 'notification.service.ts.There is a new version of this page',
      answers: [reload],
    };
    this.show({ ...((await hasNewerVersion()) ? newer : { text, answers: [...answers, reload] }), kind: 'error' });
  }

  /** What a request met before would only contradict its outcome now. */
  closeFailed(attempt: unknown): void {
    for (const toast of untracked(this.toasts)) {
      const left = new Map(untracked(toast.attempts));
      if (!left.delete(attempt)) continue;
      toast.attempts.set(left);
      if (!left.size) this.close(toast);
    }
  }
  /** For a form that is saved again, whatever it sends. */
  closeErrors(): void {
    this.toasts.update((toasts) => toasts.filter(({ kind }) => kind !== 'error'));
  }

  /** Leaves the page usable, and stays until the asker closes it. */
  ask(text: string, answers: readonly Answer[]): Toast {
    return this.show({ text, kind: 'question', answers });
  }

  close(toast: Toast): void {
    this.toasts.update((toasts) => toasts.filter((each) => each !== toast));
  }

  private show(message: Omit<Toast, 'shownAt' | 'attempts'>, attempt?: unknown, fileName?: string): Toast {
    // The same failure of several requests is told once.
    const same = untracked(this.toasts).find(({ text }) => text === message.text);
    const attempts = new Map(untracked(() => same?.attempts())).set(attempt, fileName);
    const toast = { ...message, shownAt: Date.now(), attempts: signal(attempts) };
    this.toasts.update((toasts) => [...toasts.filter((each) => each !== same), toast]);
    return toast;
  }
}
