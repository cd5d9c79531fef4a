import { Injectable, signal } from '@angular/core';
import { isPerhapsMade } from '../api/api-failure';
import { hasNewerVersion, isMissingPart } from '../routing/newer-version';

export interface Toast {
  readonly text: string;
  readonly kind: 'success' | 'error' | 'question';
  readonly answers?: readonly Answer[];
  readonly shownAt: number;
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
   * True when it succeeded. What an earlier attempt has met is told no longer.
   */
  async report(attempt: Promise<unknown>, success?: string): Promise<boolean> {
    this.closeErrors();
    try {
      await attempt;
    } catch (failure) {
      this.toastrError(failure);
      return false;
    }
    if (success) this.toastrSuccess(success);
    return true;
  }

  /** Goes by itself after a while. */
  toastrSuccess(text: string): void {
    const toast = this.show({ text, kind: 'success' });
    setTimeout(() => this.close(toast), SUCCESS_MS);
  }

  /** Stays until it is closed, its page is left or the member tries again, for which it may have a button. */
  toastrError(failure: unknown, answers?: readonly Answer[]): void {
    const message = failure instanceof Object && 'message' in failure ? failure.message : failure;
    const told = isPerhapsMade(failure) ? PERHAPS_DONE : String(message);
    if (isMissingPart(told)) void this.toastrMissingPart('api.service.ts.No contact with the server', answers);
    else this.show({ text: told, kind: 'error', answers });
  }

  /** For a part of the program that could not be downloaded: says `text`, unless a new version has taken its place. */
  async toastrMissingPart(text: string, answers?: readonly Answer[]): Promise<void> {
    const reload = { text: 'notification.service.ts.Reload', choose: () => location.reload() };
    const newer = {
      text: 'notification.service.ts.There is a new version of this page',
      answers: [reload],
    };
    this.show({ ...((await hasNewerVersion()) ? newer : { text, answers }), kind: 'error' });
  }

  /** For a new attempt: what the last one met would only contradict its outcome. */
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

  private show(message: Omit<Toast, 'shownAt'>): Toast {
    const toast = { ...message, shownAt: Date.now() };
    // The same failure of several requests is told once.
    this.toasts.update((toasts) => [...toasts.filter(({ text }) => text !== toast.text), toast]);
    return toast;
  }
}
