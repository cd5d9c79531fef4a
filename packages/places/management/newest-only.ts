import { inject, signal } from '@angular/core';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';

/**
 * Sends a state that each change replaces whole: one request at a time, then the newest state. On a slow line an older one
 * could otherwise arrive last. One that fails is told, and goes along with the next change.
 */
export function newestOnly<T>(send: (state: T) => Promise<unknown>): (state: T) => Promise<void> {
  const notifications = inject(NotificationService);
  const isSending = signal(false);
  unsavedWork({ hasChanges: isSending, isSaving: isSending }); // whoever leaves the page waits for it
  let next: { readonly state: T } | undefined;
  return async (state) => {
    next = { state };
    if (isSending()) return;
    isSending.set(true);
    while (next) {
      const sent = next;
      next = undefined;
      await send(sent.state).catch((failure: unknown) => notifications.toastrError(failure));
    }
    isSending.set(false);
  };
}
