import { Component, inject } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import type { PermissionRight } from '@velko/records/plugin';
import { RecordClient } from '../api/record-client';
import { openScreen } from '../testing/open-screen';
import { ListFrameComponent } from './list-frame.component';
import { ListItemComponent } from './list-item.component';
import { recordList } from './record-list';

interface Coupon {
  couponGuid: string;
  name: string;
}
class CouponService extends RecordClient<Coupon, 'couponGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/coupons', guid: 'couponGuid' });
  }
}
let rights: PermissionRight[];

@Component({
  imports: [ListFrameComponent, ListItemComponent],
  providers: [CouponService],
  template: `
    <list-frame newText="New coupon" fetchingText="Fetching coupons" emptyText="No coupons found" [of]="coupons">
      @for (coupon of coupons.shown(); track coupon.couponGuid) {
        <list-item deleteText="Delete" [name]="coupon.name" [record]="coupon" />
      }
    </list-frame>
  `,
})
class CouponsComponent {
  protected readonly coupons = recordList(() => 'register', inject(CouponService), {
    by: 'name',
    url: () => '/coupons',
    firstTab: 'properties',
    question: 'Delete this coupon?',
    deleted: 'The coupon has been deleted',
    can: (right) => rights.includes(right),
  });
}
@Component({ template: 'An empty form' })
class NewCouponComponent {}

function open(may: PermissionRight[]): Promise<string[]> {
  rights = may;
  let all = [{ couponGuid: 'summer', name: 'Summer' }];
  const routes = [
    { path: 'coupons', component: CouponsComponent },
    { path: 'coupons/create/properties', component: NewCouponComponent },
  ];
  return openScreen('/coupons', routes, {
    'GET api/coupons/register': () => all,
    'DELETE api/coupons/summer': () => (all = []),
  });
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));

describe('a list that makes and deletes its records', () => {
  it('deletes after a question and reads itself again', async () => {
    const requests = await open(['delete']);
    await press('Delete');
    expect(await screen.findByText('Delete this coupon?')).toBeTruthy();
    expect(requests).toHaveLength(1);
    await press(/html.OK/);
    expect(await screen.findByText('The coupon has been deleted')).toBeTruthy();
    expect(await screen.findByText('No coupons found')).toBeTruthy();
  });

  it('begins a new record below its address', async () => {
    await open(['create']);
    await press('New coupon');
    expect(await screen.findByText('An empty form')).toBeTruthy();
  });

  it('shows whoever lacks the rights what can be done, but does not do it', async () => {
    await open(['read']);
    for (const name of ['New coupon', 'Delete']) {
      expect((await screen.findByRole<HTMLButtonElement>('button', { name })).disabled).toBe(true);
    }
  });
});
