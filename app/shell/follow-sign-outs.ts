import { sessionStore, SIGNED_OUT } from '@velko/core/storage/browser-store';

/** Whoever signs out in another tab leaves nothing in this one either: a chat would go on in their name. */
export function followSignOuts(): void {
  addEventListener('storage', ({ key, newValue }) => {
    if (key !== SIGNED_OUT || !newValue) return;
    sessionStore.forgetPerson();
    location.reload();
  });
}
