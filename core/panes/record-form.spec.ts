import { Location } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { RecordClient } from '../api/record-client';
import { FormFieldComponent } from '../forms/form-field.component';
import { openScreen } from '../testing/open-screen';
import { opened } from './opened';
import { recordForm } from './record-form';
import { SavePaneComponent } from './save-pane.component';

interface Shop {
  shopGuid: string;
  name: string;
}
class ShopService extends RecordClient<Shop, 'shopGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/shops', guid: 'shopGuid' });
  }
}

@Component({
  imports: [FormFieldComponent, SavePaneComponent],
  providers: [ShopService],
  template: `
    @if (shop.value()) {
      <save-pane [saving]="form"><form-field label="Name" [field]="form.fields.name" /></save-pane>
    }
  `,
})
class ShopComponent {
  private readonly service = inject(ShopService);
  readonly guid = input.required<string>();
  protected readonly shop = opened(
    { url: () => '/shops', get: (guid) => this.service.get(guid) },
    this.guid,
    (): Shop => ({ shopGuid: '', name: '' }),
  );
  protected readonly form = recordForm(this.shop, {
    stored: () => ({ name: this.shop.value()?.name ?? '' }),
    save: (values) => this.service.save({ ...this.shop.record(), ...values }),
    created: 'Created',
    saved: 'Saved',
    opensAt: ({ shopGuid }) => shopGuid,
    can: (right) => right === 'create',
  });
}
@Component({ template: 'All shops' })
class ShopsComponent {}

it('makes a record once, which then takes the place of its empty form', async () => {
  const sent: unknown[] = [];
  await openScreen(
    '/shops',
    [
      { path: 'shops', component: ShopsComponent },
      { path: 'shops/:guid', component: ShopComponent },
    ],
    {
      'POST api/shops': (body) => {
        sent.push(JSON.parse(body));
        return { shopGuid: 'quay', name: 'Quay' };
      },
      'GET api/shops/details/quay': () => ({ shopGuid: 'quay', name: 'Quay' }),
    },
  );
  const [location, router] = [TestBed.inject(Location), TestBed.inject(Router)];
  router.setUpLocationChangeListener();
  await router.navigateByUrl('/shops/create');
  await userEvent.type(await screen.findByLabelText('Name'), 'Quay');
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
  expect(await screen.findByText('Created')).toBeTruthy();
  expect(sent).toEqual([{ Name: 'Quay' }]);

  // Now it is there, and this member may not change it.
  await waitFor(() => expect(location.path()).toBe('/shops/quay'));
  await waitFor(() => expect(screen.getByRole<HTMLButtonElement>('button', { name: /Save/ }).disabled).toBe(true));
  location.back();
  expect(await screen.findByText('All shops')).toBeTruthy();
});
