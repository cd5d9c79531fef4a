import { computed, inject, signal } from '@angular/core';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';

/**
 * Sends a state that each change replaces whole: one request at a time, then the newest state. On a slow line an older one
 * could otherwise arrive last. One that fails is told: it goes along with the next change, or when the member tries again.
 */
export function newestOnly<T>(send: (state: T) => Promise<unknown>): (state: T) => Promise<void> {
  const notifications = inject(NotificationService);
  const newest = signal<T | undefined>(undefined);
  const stored = signal<T | undefined>(undefined);
  const isSending = signal(false);
  unsavedWork({ hasChanges: computed(() => newest() !== stored()), isSaving: isSending });

  async function sendNewest(): Promise<void> {
    if (isSending()) return;
    isSending.set(true);
    let sent: T | undefined;
    while (sent !== newest()) {
      notifications.closeErrors();
      sent = newest()!;
      try {
        await send(sent);
        stored.set(sent);
      } catch (failure) {
        const again = { text: 'loading-state.component.html.Try again', choose: () => void sendNewest() };
        notifications.toastrError(failure, [again]);
      }
    }
    isSending.set(false);
  }
  return (state) => {
    newest.set(state);
    return sendNewest();
  };
}
