import { inject, provideAppInitializer } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AuthService } from '@velko/core/auth/auth.service';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { showWidget } from '@velko/core/testing/show-widget';
import { ContactsWidgetComponent } from './contacts-widget.component';

const field = (classificationFieldId: number, name: string, more = {}) => ({
  ...{ classificationFieldId, name, fieldType: 1, sortOrder: classificationFieldId, isHidden: false },
  ...more,
});
const registers = ['Members', 'Guests'].map((name, index) => ({
  contactRegisterId: index + 1,
  contactRegisterGuid: `r${index + 1}`,
  name,
  settings: JSON.stringify({ translations: { ContactNumber: 'Member number' } }),
  classifications: [
    {
      classificationId: 5,
      fieldGroups: [{ sortOrder: 1, fields: [field(1, 'Boat'), field(2, 'Key', { isHidden: true })] }],
    },
  ],
}));
const elias = {
  ...{ contactId: 1, contactGuid: 'c1', type: '1', name: 'Elias', lastName: 'Ek', contactNumber: 131 },
  ...{ phoneNumber: '0490-1', activationDate: '2024-03-02', latitude: 0, longitude: 11 },
  classificationContent: {
    ...{ classificationContentId: 7, classificationContentGuid: 'v1', classificationId: 5, contactId: 1 },
    values: [
      { classificationContentValueId: 1, classificationFieldId: 1, value: 'Maja' },
      { classificationContentValueId: 2, classificationFieldId: 2, value: 'secret' },
    ],
  },
};
const harbour = { contactId: 2, contactGuid: 'c2', type: 2, name: 'Harbour', lastName: 'Ek' };
const page = (...contacts: object[]) => ({ contacts, totalItems: contacts.length });

const signedIn = provideAppInitializer(() => inject(AuthService).currentUser.set({} as never));
async function show(
  settings: object,
  answers = {},
  contacts: object[] = [elias, harbour],
  surroundings: object = { providers: [signedIn] },
) {
  const bodies: string[] = [];
  const placed = (more = {}) => ({
    settings: JSON.stringify({ contactRegisterName: 'Members', allowView: true, ...settings, ...more }),
  });
  const applet = { appletGuid: 'a1', plugins: [{ plugin: { selector: 'coupons' } }] };
  const shown = await showWidget(
    ContactsWidgetComponent,
    { applet, widget: placed() },
    {
      'GET contacts/api/contactRegisters/a1': () => registers,
      'GET contacts/api/contacts/r1': () => page(...contacts),
      'GET contacts/api/contacts/r2': () => page(harbour),
      'GET contacts/api/contacts/details/c1': () => elias,
      'GET contacts/api/contactCoupons': () => [],
      'PUT contacts/api/contacts/c1': (body: string) => {
        bodies.push(body);
        return { ...elias, phoneNumber: '0490-2', classificationContent: undefined };
      },
      ...answers,
    },
    surroundings,
  );
  const change = async (more: object) => {
    shown.fixture.componentRef.setInput('widget', placed(more));
    await shown.fixture.whenStable();
  };
  return { ...shown, bodies, change };
}
const press = async (name: RegExp | string) => userEvent.click(await screen.findByRole('button', { name }));

it('shows of a contact what the settings name, under the register’s own words', async () => {
  const { element } = await show({ viewPhoneNumber: false, listContactNumber: false });
  expect(await screen.findByRole('button', { name: 'Harbour' })).toBeTruthy(); // companies have no last name
  await press('Elias Ek');
  expect(screen.getByText('Member number').parentElement!.textContent).toContain('131');
  expect(screen.getByText('Maja')).toBeTruthy();
  const details = element.querySelector('contacts-widget-contact-details')!.textContent;
  for (const hidden of ['0490-1', 'secret', 'Key', 'Activation date', '.Map']) expect(details).not.toContain(hidden);
});

it('opens a single contact at once, without a way back', async () => {
  const { requests } = await show({ showDetailsIfOnlyOneContact: true, sortField2: 'City desc' }, {}, [elias]);
  expect(await screen.findByText('Maja')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /Back/ })).toBeNull();
  expect(requests.find((each) => each.includes('contacts/r1'))).toContain('sort=Name,City%20desc');
});

it('does not open the one that a search has found when the search is taken back', async () => {
  let found = [elias, harbour];
  const answers = { 'GET contacts/api/contacts/r1': () => page(...found) };
  const { element } = await show({ showDetailsIfOnlyOneContact: true }, answers);
  found = [harbour];
  await userEvent.type(await screen.findByRole('searchbox'), 'har');
  await expect.poll(() => screen.queryByRole('button', { name: '131 Elias Ek' })).toBeNull();
  await userEvent.clear(screen.getByRole('searchbox'));
  await new Promise((resolve) => setTimeout(resolve, 50)); // the old answer still stands
  expect(element.querySelector('contacts-widget-contact-details')).toBeNull();
});

it('offers visitors to sign in where others change a contact', async () => {
  await show({ allowEdit: true }, {}, [elias, harbour], {});
  await press('131 Elias Ek');
  expect(await screen.findByRole('button', { name: /Sign in/ })).toBeTruthy();
  expect(screen.queryByRole('button', { name: /Edit/ })).toBeNull();
});

it('closes a contact when another register takes the place of its own', async () => {
  const { change } = await show({ allowEdit: true });
  await press('131 Elias Ek');
  await press(/Edit/);
  await change({ contactRegisterName: 'Guests' });
  expect(await screen.findByRole('button', { name: 'Harbour' })).toBeTruthy();
  expect(screen.queryByRole('textbox', { name: /name/i })).toBeNull();
  await change({ contactRegisterName: null });
  expect(screen.queryByRole('button')).toBeNull();
});

it('keeps what was stored when a save breaks off half-way and is cancelled', async () => {
  const { bodies } = await show({ allowEdit: true, editName: false });
  await press('131 Elias Ek');
  await press(/Edit/);
  await userEvent.type(await screen.findByPlaceholderText(/Phone number/), '2');
  expect(screen.queryByPlaceholderText(/First name/)).toBeNull();
  await userEvent.type(screen.getByPlaceholderText('Boat'), '!');
  await press(/Save/); // the contact is stored, its custom fields are refused
  await expect.poll(() => bodies.length).toBe(1);
  expect(bodies[0]).not.toContain('LegalNumber'); // which nobody has let him read: an empty one would delete it
  await userEvent.click(screen.getAllByRole('button', { name: /html.Cancel/ }).at(-1)!);
  expect(await screen.findByText('0490-2')).toBeTruthy();
  expect(screen.getByText('Maja')).toBeTruthy();
});

it('sends the values of hidden fields back as they were', async () => {
  const sent: string[] = [];
  const take = (body: string) => {
    sent.push(body);
    return elias.classificationContent;
  };
  await show({ allowEdit: true }, { 'PUT contacts/api/classificationContent/v1': take });
  await press('131 Elias Ek');
  await press(/Edit/);
  await userEvent.type(await screen.findByPlaceholderText('Boat'), '!');
  await press(/Save/);
  await expect.poll(() => sent.length).toBe(1);
  const { values } = JSON.parse(sent[0]!) as { values: { Value: string }[] };
  expect(values.map(({ Value }) => Value)).toEqual(['Maja!', 'secret']);
});

it('tells that a coupon has been used, whatever its days are, and else when it can be', async () => {
  const days = (count: number) => new Date(Date.now() + count * 86_400_000).toISOString();
  const coupon = (name: string, isConsumable: boolean, first: number, last: number) => ({
    ...{ contactCouponGuid: name, isConsumable, validEndDate: days(last) },
    coupon: { name, consumptionMode: 4, validStartDate: days(first) },
  });
  const coupons = [coupon('Coffee', true, 10, 20), coupon('Waffle', false, -20, -10)];
  const { element } = await show({}, { 'GET contacts/api/contactCoupons': () => coupons });
  await press('131 Elias Ek');
  await screen.findByRole('button', { name: 'Coffee' });
  const [coffee, waffle] = [...element.querySelectorAll('contacts-widget-coupons-list list-item')];
  expect([coffee!.textContent, waffle!.textContent]).toEqual([
    expect.stringContaining('Valid'),
    expect.stringContaining('Consumed'),
  ]);
  await press('Coffee');
  expect(screen.getByText(/html.Valid$/)).toBeTruthy();
  expect(screen.queryByText(/Consume/)).toBeNull();
  expect(screen.queryByRole('slider')).toBeNull();
});

it('opens pages inside the phone app, and leaves e-mail addresses to the phone', async () => {
  const shell = { openInAppBrowser: vi.fn() };
  const providers = [{ provide: NativeShellService, useValue: shell }];
  const reachable = { ...elias, emailAddress: 'elias@example.com', homePage: 'www.example.com' };
  await show({}, {}, [reachable, harbour], { isPhone: true, providers });
  await press('131 Elias Ek');
  await userEvent.click(screen.getByRole('link', { name: 'elias@example.com' }));
  expect(shell.openInAppBrowser).not.toHaveBeenCalled();
  await userEvent.click(screen.getByRole('link', { name: 'www.example.com' }));
  expect(shell.openInAppBrowser).toHaveBeenCalledWith('https://www.example.com', '', '');
});
