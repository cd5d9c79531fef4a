import { Component, computed, signal } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { searchBy } from '../pipes/filter.pipe';
import { ListFrameComponent } from './list-frame.component';
import { ListItemComponent } from './list-item.component';
import { loaded } from './loaded';

let read: () => Promise<{ name: string }[]>;

@Component({
  imports: [ListFrameComponent, ListItemComponent],
  template: `
    <list-frame
      list="CouponsList"
      newText="New coupon"
      fetchingText="Fetching coupons"
      emptyText="No coupons found"
      [reading]="coupons"
      [isEmpty]="!coupons.value().length"
      [hasNoHit]="!!coupons.value().length && !found().length"
      [(search)]="search"
      (create)="created.set(true)"
    >
      @for (coupon of found(); track coupon.name) {
        <list-item [name]="coupon.name" [link]="coupon.name"><button itemActions>Delete</button></list-item>
      }
    </list-frame>
    {{ created() ? 'A new one' : '' }}
  `,
})
class CouponsComponent {
  protected readonly coupons = loaded(
    () => true,
    () => read(),
    [],
  );
  protected readonly search = signal('');
  protected readonly found = computed(() => searchBy(this.coupons.value(), 'name', this.search()));
  protected readonly created = signal(false);
}
const open = () => openScreen('/', [{ path: '**', component: CouponsComponent }], {});

describe('a list', () => {
  it('finds by the beginning of a name and leads to the record', async () => {
    read = async () => [{ name: 'Summer' }, { name: 'Winter' }];
    await open();
    await userEvent.type(screen.getByRole('searchbox'), 'win');
    expect(screen.getAllByRole('listitem')).toHaveLength(1);
    expect(screen.getByRole('link', { name: 'Winter' }).getAttribute('href')).toBe('/Winter');
    await userEvent.click(screen.getByRole('button', { name: 'New coupon' }));
    expect(await screen.findByText('A new one')).toBeTruthy();
  });

  it('says that a search has found nothing', async () => {
    read = async () => [{ name: 'Summer' }];
    await open();
    await screen.findByRole('listitem');
    await userEvent.type(screen.getByRole('searchbox'), 'win');
    await screen.findByText(/Nothing fits the search/);
    expect(screen.queryByText('No coupons found')).toBeNull();
    await userEvent.clear(screen.getByRole('searchbox'));
    await screen.findByRole('listitem');
    expect(screen.queryByText(/Nothing fits the search/)).toBeNull();
  });

  it('remembers whether it was cards or rows', async () => {
    read = async () => [{ name: 'Summer' }];
    await open();
    expect((await screen.findByRole('listitem')).className).toContain('card');
    await userEvent.click(screen.getByTitle(/Rows/));
    expect(localStorage.getItem('ListViewMode_CouponsList')).toBe('rows');
    expect(screen.getByRole('listitem').className).toContain('row');
  });

  it('tells loading, failed and empty apart, and tries again', async () => {
    const answers = [Promise.withResolvers<{ name: string }[]>(), Promise.withResolvers<{ name: string }[]>()];
    let count = 0;
    read = () => answers[count++]!.promise;
    await open();
    await screen.findByText('Fetching coupons');
    await expect.poll(() => count).toBe(1);
    answers[0]!.reject(new Error('503 Service Unavailable'));
    await screen.findByText(/could not be fetched/);
    expect(screen.queryByText('No coupons found')).toBeNull();
    await userEvent.click(screen.getByRole('button', { name: /Try again/ }));
    answers[1]!.resolve([]);
    await screen.findByText('No coupons found');
  });
});
