import { TestBed } from '@angular/core/testing';
import { ContactCouponService } from '../shared/contact-coupon.service';
import { CouponUses } from './coupon-uses';

it('tells of a failure for four seconds, lets one try again, and never uses a coupon twice', async () => {
  vi.useFakeTimers();
  const consumeCoupon = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(undefined);
  TestBed.configureTestingModule({ providers: [{ provide: ContactCouponService, useValue: { consumeCoupon } }] });
  const uses = TestBed.inject(CouponUses);
  await uses.begin('k');
  expect(uses.of('k')).toBe('failed');
  vi.advanceTimersByTime(4000);
  expect(uses.of('k')).toBeUndefined();

  await Promise.all([uses.begin('k'), uses.begin('k')]);
  await uses.begin('k');
  expect([uses.of('k'), consumeCoupon.mock.calls.length]).toEqual(['successful', 2]);
  await uses.settle(Promise.resolve([])); // what is read from now on knows of it
  expect(uses.of('k')).toBeUndefined();
  vi.useRealTimers();
});
