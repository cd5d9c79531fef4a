import { Location } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fireEvent, screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import type { PermissionRight } from '@velko/records/plugin';
import { RecordClient } from '../api/record-client';
import { FormFieldComponent } from '../forms/form-field.component';
import { openScreen } from '../testing/open-screen';
import { opened } from './opened';
import { recordForm } from './record-form';
import { SavePaneComponent } from './save-pane.component';

interface Shop {
  shopGuid: string;
  name: string;
  articles?: string[];
}
class ShopService extends RecordClient<Shop, 'shopGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/shops', guid: 'shopGuid' });
  }
}
let rights: PermissionRight[];

@Component({
  imports: [FormFieldComponent, SavePaneComponent],
  providers: [ShopService],
  template: `
    @if (shop.value()) {
      <save-pane [saving]="form"><form-field label="Name" [field]="form.fields.name" /></save-pane>
      {{ shop.record().articles }}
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
    save: (values) => this.service.save({ shopGuid: this.shop.record().shopGuid, ...values }),
    created: 'Created',
    saved: 'Saved',
    opensAt: ({ shopGuid }) => shopGuid,
    can: (right) => rights.includes(right),
  });
}
@Component({ template: 'All shops' })
class ShopsComponent {}

const name = () => screen.findByLabelText('Name');
const save = async () => userEvent.click(await screen.findByRole('button', { name: /Save/ }));

/** From the list on to an empty form. What is sent is kept. */
async function begin(
  may: PermissionRight[],
  onPost?: () => void,
  articles: string[] | null = null,
): Promise<unknown[]> {
  rights = may;
  const sent: unknown[] = [];
  let stored = { shopGuid: 'quay', name: '', articles };
  const answer = (body: string) => {
    const { Name } = JSON.parse(body) as { Name: string };
    sent.push(JSON.parse(body));
    return (stored = { ...stored, name: Name });
  };
  await openScreen(
    '/shops',
    [
      { path: 'shops', component: ShopsComponent },
      { path: 'shops/:guid', component: ShopComponent },
    ],
    {
      'POST api/shops': (body) => {
        onPost?.();
        return answer(body);
      },
      'PUT api/shops/quay': answer,
      'GET api/shops/details/quay': () => ({ ...stored, articles: ['Soup'] }),
    },
  );
  TestBed.inject(Router).setUpLocationChangeListener();
  await TestBed.inject(Router).navigateByUrl('/shops/create');
  return sent;
}
const address = () => TestBed.inject(Location).path();

it('makes a record once, which then takes the place of its empty form', async () => {
  const sent = await begin(['create']);
  await userEvent.type(await name(), 'Quay');
  await save();
  expect(await screen.findByText('Created')).toBeTruthy();
  expect(sent).toEqual([{ Name: 'Quay' }]);

  // Now it is there, and this member may not change it.
  await waitFor(() => expect(address()).toBe('/shops/quay'));
  await waitFor(() => expect(screen.getByRole<HTMLButtonElement>('button', { name: /Save/ }).disabled).toBe(true));
  TestBed.inject(Location).back();
  expect(await screen.findByText('All shops')).toBeTruthy();
});

it('changes a record that was typed on while it was made, and says so', async () => {
  const typeOn = () => fireEvent.input(screen.getByLabelText('Name'), { target: { value: 'Quayside' } });
  const sent = await begin(['create', 'edit'], typeOn);
  await userEvent.type(await name(), 'Quay');
  await save();
  await screen.findByText('Created');
  expect(address()).toBe('/shops/create');
  await save();
  await screen.findByText('Saved');
  expect(sent).toEqual([{ Name: 'Quay' }, { Name: 'Quayside', shopGuid: 'quay' }]);
  await waitFor(() => expect(address()).toBe('/shops/quay'));
});

it.each([null, ['Article 1']])('keeps the related records as they were read: a save answers %s', async (articles) => {
  await begin(['edit'], undefined, articles);
  await TestBed.inject(Router).navigateByUrl('/shops/quay');
  await userEvent.type(await name(), 'Quay');
  await save();
  await screen.findByText('Saved');
  screen.getByText('Soup');
});
