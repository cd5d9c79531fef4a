import { inject, provideAppInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AuthService } from '@velko/core/auth/auth.service';
import { openScreen } from '@velko/core/testing/open-screen';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { localStore } from '@velko/core/storage/browser-store';
import type { SubscriptionMember } from '@velko/records/user';
import { APP_CONFIG, type AppConfig } from '../app-config';
import { adminRoutes } from '../shell/admin.routes';

export const harbour = { subscriptionId: 1, subscriptionGuid: 's1', billingName: 'Harbour' };
export const club = { subscriptionId: 2, subscriptionGuid: 's2', billingName: 'club' };
export const membership = (subscription: typeof harbour, role: number): SubscriptionMember => ({
  subscriptionMemberId: subscription.subscriptionId,
  subscriptionMemberGuid: `m${subscription.subscriptionId}`,
  subscriptionId: subscription.subscriptionId,
  userId: 1,
  role,
  subscription,
});

/**
 * Opens an address of the admin, below its top bar, as the signed-in Ada: who runs the subscription "Harbour" and works in
 * it, unless another active membership is given. Returns the requests sent.
 */
export function openAccount(
  url: string,
  answers: Answers,
  subscriptionMember: SubscriptionMember | null = membership(harbour, 1),
): Promise<string[]> {
  localStore.removeItem('LastSubscriptionMemberGuid');
  const user = { userId: 1, userGuid: 'u1', name: 'Ada', email: 'ada@example.com' };
  TestBed.configureTestingModule({
    providers: [
      { provide: APP_CONFIG, useValue: { startRoute: 'applets' } as AppConfig },
      provideAppInitializer(() => {
        const auth = inject(AuthService);
        auth.currentUser.set({ profile: { sub: 'ada' } } as never);
        auth.user.set({ ...user, subscriptionMember: subscriptionMember ?? undefined });
      }),
    ],
  });
  return openScreen(url, adminRoutes, {
    'GET api/subscriptions': () => [harbour, club],
    'GET api/subscriptions/details/s1': () => harbour,
    'GET api/subscriptions/details/s2': () => club,
    'GET api/subscriptionmembers/s1': () => [membership(harbour, 1)],
    'GET api/subscriptionmembers/s2': () => [membership(club, 2)],
    'GET api/applets/s1': () => [],
    ...answers,
  });
}
