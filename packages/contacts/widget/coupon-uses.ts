import { inject, Injectable, signal } from '@angular/core';
import { ContactCouponService } from '../shared/contact-coupon.service';

export type CouponUse = 'running' | 'successful' | 'failed';
const FAILURE_MS = 4000;

/**
 * The uses of coupons that were begun here. They outlive the screen: whoever goes back and opens the coupon again meets
 * the use that is still on its way, and can't begin another.
 */
@Injectable({ providedIn: 'root' })
export class CouponUses {
  private readonly service = inject(ContactCouponService);
  private readonly uses = signal<ReadonlyMap<string, CouponUse>>(new Map());
  /** Counts the uses that have ended, well or not: what is known of coupons is then old. */
  readonly ended = signal(0);

  of(contactCouponGuid: string): CouponUse | undefined {
    return this.uses().get(contactCouponGuid);
  }
  async begin(contactCouponGuid: string): Promise<void> {
    const use = this.of(contactCouponGuid);
    if (use === 'running' || use === 'successful') return;
    this.set(contactCouponGuid, 'running');
    try {
      await this.service.consumeCoupon(contactCouponGuid);
      this.set(contactCouponGuid, 'successful');
    } catch {
      this.set(contactCouponGuid, 'failed');
      setTimeout(() => this.of(contactCouponGuid) === 'failed' && this.set(contactCouponGuid), FAILURE_MS);
    }
    this.ended.update((count) => count + 1);
  }
  /** Reads coupons. What was successful before is part of the answer, and need not be remembered. */
  async settle<T>(read: Promise<T>): Promise<T> {
    const successful = [...this.uses()].filter(([, use]) => use === 'successful');
    const answer = await read;
    for (const [guid] of successful) this.set(guid);
    return answer;
  }

  private set(contactCouponGuid: string, use?: CouponUse): void {
    const others = [...this.uses()].filter(([guid]) => guid !== contactCouponGuid);
    this.uses.set(new Map(use ? [...others, [contactCouponGuid, use]] : others));
  }
}
