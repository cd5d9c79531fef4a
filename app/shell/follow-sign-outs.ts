import { inject } from '@angular/core';
import { Leaving } from '@velko/core/routing/leaving';
import { sessionStore, SIGNED_OUT } from '@velko/core/storage/browser-store';

/**
 * Whoever signs out in another tab leaves nothing in this one either: a chat would go on in their name. Where something is half
 * written it stays, and the end of the sign-in is told.
 */
export function followSignOuts(): void {
  const leaving = inject(Leaving);
  addEventListener('storage', ({ key, newValue }) => {
    if (key !== SIGNED_OUT || !newValue || leaving.losesWork()) return;
    // Not before the page goes: the browser may ask, and the person stay.
    addEventListener('pagehide', () => sessionStore.forgetPerson(), { once: true });
    location.reload();
  });
}
