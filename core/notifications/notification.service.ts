import { Injectable, signal } from '@angular/core';

export interface Toast {
  readonly text: string;
  readonly kind: 'success' | 'error';
}
const SUCCESS_MS = 5000;

/** Shows results as toasts. A message is a translation key; any other text is shown as it stands. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  readonly toasts = signal<readonly Toast[]>([]);

  /** Waits for a change and says how it went: `success`, or the failure itself. True when it succeeded. */
  async report(change: Promise<unknown>, success: string): Promise<boolean> {
    try {
      await change;
    } catch (failure) {
      this.toastrError(failure);
      return false;
    }
    this.toastrSuccess(success);
    return true;
  }

  /** Goes by itself after a while. */
  toastrSuccess(text: string): void {
    const toast: Toast = { text, kind: 'success' };
    this.show(toast);
    setTimeout(() => this.close(toast), SUCCESS_MS);
  }

  /** Stays until it is closed. */
  toastrError(failure: unknown): void {
    const text = failure instanceof Object && 'message' in failure ? failure.message : failure;
    this.show({ text: String(text), kind: 'error' });
  }

  close(toast: Toast): void {
    this.toasts.update((toasts) => toasts.filter((each) => each !== toast));
  }

  private show(toast: Toast): void {
    // The same failure of several requests is told once.
    this.toasts.update((toasts) => [...toasts.filter(({ text }) => text !== toast.text), toast]);
  }
}
