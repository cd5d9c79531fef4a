import { inject } from '@angular/core';
import { type CanActivateFn, type GuardResult, Router } from '@angular/router';
import { AuthService } from '@velko/core/auth/auth.service';

export const AuthGuard: CanActivateFn = () => inject(AuthService).isLoggedIn();

/** The applets are those of the active member. */
export const AppletsGuard = (): GuardResult => {
  const user = inject(AuthService).user();
  if (user?.subscriptionMember) return true;
  return inject(Router).createUrlTree([user ? 'subscriptions' : 'subscription-authorize']);
};
