import { TestBed } from '@angular/core/testing';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import { contactsRoutes } from './contacts.routes';

const register = { contactRegisterId: 1, contactRegisterGuid: 'r1', appletGuid: 'a1', name: 'Members' };
const elias = { contactId: 1, contactGuid: 'c1', contactRegisterGuid: 'r1', name: 'Elias', type: 1 };

function open(url: string, answers: object): Promise<string[]> {
  const area = { applet: () => ({ appletGuid: 'a1' }), url: () => '/contacts', hasPermission: () => true };
  TestBed.configureTestingModule({ providers: [{ provide: AppletArea, useValue: area }] });
  return openScreen(url, [{ path: 'contacts', children: contactsRoutes }], {
    'GET contacts/api/contactRegisters/details/r1': () => register,
    'GET contacts/api/contacts/details/c1': () => elias,
    ...answers,
  });
}

it.each([
  ['contacts/c1/notes/x', 'contactNotes', { contactId: 2, text: 'Pays late' }, 'note'],
  ['contacts/c1/contactpersons/x', 'contactPersons', { contactId: 2, name: 'Nora' }, 'contact person'],
  ['coupons/x/properties', 'coupons', { contactRegisterGuid: 'r2', name: 'Waffle' }, 'coupon'],
  ['classifications/x', 'classifications', { contactRegisterId: 2, name: 'Guests' }, 'custom fields'],
])('%s shows none that belongs to another contact or register', async (address, list, record, name) => {
  await open(`/contacts/r1/${address}`, { [`GET contacts/api/${list}/details/x`]: () => record });
  await screen.findByText(new RegExp(`no such ${name}`));
});

it('a new register takes its first field at once', async () => {
  const customFields = { classificationId: 5, classificationGuid: 'x', contactRegisterId: 1, name: 'Members' };
  await open('/contacts/r1/classifications/x', { 'GET contacts/api/classifications/details/x': () => customFields });
  await userEvent.click(await screen.findByRole('button', { name: /Add field/ }));
  const save = screen.getByRole<HTMLButtonElement>('button', { name: /Save/ });
  expect(save.disabled).toBe(true);
  await userEvent.click(screen.getByRole('button', { name: /\.Text$/ }));
  await waitFor(() => expect(save.disabled).toBe(false));
  await userEvent.click(screen.getByRole('button', { name: /Field group$/ }));
  expect(screen.getByRole('button', { name: /Field group 1$/ })).toBeTruthy();
});
