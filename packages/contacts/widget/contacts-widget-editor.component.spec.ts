import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showEditor } from '@velko/core/testing/show-editor';
import { ContactsWidgetEditorComponent } from './contacts-widget-editor.component';

const settings = JSON.stringify({ translations: { ActivationDate: 'Founded' }, UseActivationDate: true });
const show = (placed: object) =>
  showEditor(ContactsWidgetEditorComponent, placed as never, {
    'GET contacts/api/contactRegisters/a1': () => [{ name: 'Clubs', settings }, { name: 'Guests' }],
  });
const box = (name: RegExp | string) => screen.findByRole('checkbox', { name });

it('asks for nothing but the register while there is none', async () => {
  const { changes } = await show({ contactRegisterName: 'Clubs' });
  expect(await screen.findByRole('checkbox', { name: /Show map/ })).toBeTruthy();
  await userEvent.selectOptions(screen.getByLabelText(/Contact register/), '');
  expect(changes).toEqual([{ contactRegisterName: null }]);
  expect(screen.queryByRole('checkbox')).toBeNull();
});

it('opens contacts that may be changed, and offers the fields that the register uses', async () => {
  const placed = { contactRegisterName: 'Clubs' };
  const { changes } = await show(placed);
  await userEvent.click(await box(/Allow edit/));
  expect(changes.at(-1)).toEqual({ ...placed, allowEdit: true, allowView: true });
  expect(((await box('Founded')) as HTMLInputElement).checked).toBe(true);
  expect(screen.queryByRole('checkbox', { name: /Inactivation/ })).toBeNull();
  await userEvent.click(await box('Founded'));
  expect(changes.at(-1)).toMatchObject({ viewActivationDate: false });
});

it('offers the parts of an address below it, once it is shown', async () => {
  const { changes } = await show({ contactRegisterName: 'Clubs' });
  await userEvent.click(screen.getByRole('button', { name: /Other fields/ }));
  expect(screen.queryByRole('checkbox', { name: /City/ })).toBeNull();
  await userEvent.click(await box(/Visiting address/));
  await userEvent.click(await box(/City/));
  expect(changes.at(-1)).toMatchObject({ listVisitingAddress: true, listVisitingAddressCity: false });
});
