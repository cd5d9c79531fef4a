import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showEditor } from '@velko/core/testing/show-editor';
import { FormsWidgetEditorComponent } from './forms-widget-editor.component';

const forms = ['Booking', 'Lunch'].map((name, index) => ({
  appletObjectFormGuid: `f${index}`,
  name,
  fieldGroups: [{ fields: [{ appletObjectFormFieldId: index, name: 'Place', fieldType: 1 }] }],
}));
async function show(settings: object) {
  const editor = await showEditor(FormsWidgetEditorComponent, settings as never, {
    'GET api/appletobjectforms/a1': () => forms,
  });
  await userEvent.click(screen.getByRole('button', { name: /Advanced/ }));
  return editor;
}
const press = async (name: RegExp) => userEvent.click(await screen.findByRole('button', { name }));

it.each([
  { flag: /Allow edit/, before: {}, after: { allowList: true, allowView: true, allowEdit: true } },
  { flag: /Allow view/, before: {}, after: { allowList: true, allowView: true } },
  {
    flag: /Allow view/,
    before: { allowList: true, allowView: true, allowEdit: true },
    after: { allowList: true, allowView: false, allowEdit: false },
  },
  {
    flag: /Show list/,
    before: { allowList: true, allowView: true, allowEdit: true },
    after: { allowList: false, allowView: false, allowEdit: false },
  },
  { flag: /Allow create/, before: {}, after: { allowCreate: false } },
])('$flag on $before', async ({ flag, before, after }) => {
  const { changes } = await show(before);
  await userEvent.click(screen.getByRole('checkbox', { name: flag }));
  expect(changes.at(-1)).toEqual(after);
});

it('changes whose entries are listed only with "OK", and drops the rules with their form', async () => {
  const rule = { term: 'Quay', filterType: '=', field: { appletObjectFormFieldId: 0, fieldType: 1 } };
  const { changes } = await show({ formName: 'Booking' });
  const choose = async () => {
    await press(/Filter/);
    await userEvent.selectOptions(await screen.findByLabelText(/Created by/), 'any');
    await userEvent.type(screen.getByPlaceholderText('Place'), 'Quay');
  };
  await choose();
  await press(/Cancel/);
  expect(changes).toEqual([]);
  await choose();
  await press(/OK/);
  await expect.poll(() => changes.at(-1)).toEqual({ formName: 'Booking', createdByFilter: 'any', filter: [rule] });
  await userEvent.selectOptions(screen.getByLabelText(/html.Form/), 'Lunch');
  expect(changes.at(-1)).toEqual({ formName: 'Lunch', createdByFilter: 'any', filter: null });
});
