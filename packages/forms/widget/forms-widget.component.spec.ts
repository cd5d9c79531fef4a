import { HttpErrorResponse } from '@angular/common/http';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showWidget } from '@velko/core/testing/show-widget';
import { WidgetChanges } from '@velko/core/widgets/widget-changes';
import { FieldType } from '@velko/records/field';
import { TestBed } from '@angular/core/testing';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { FormsWidgetComponent } from './forms-widget.component';

const formOf = (guid: string, id: number) => ({
  appletObjectFormId: id,
  appletObjectFormGuid: guid,
  name: 'Booking',
  confirmationHeader: 'Thank you',
  confirmationText: 'See you',
  fieldGroups: [
    {
      name: 'Visit',
      fields: [
        { appletObjectFormFieldId: 1, name: 'Name', fieldType: FieldType.Text, isRequired: true, isList: true },
        { appletObjectFormFieldId: 2, name: 'Paid', fieldType: FieldType.Text, isHidden: true, isList: true },
      ],
    },
  ],
});
const entry = (id: number, name: string) => ({
  appletObjectFormContentId: id,
  appletObjectFormContentGuid: `e${id}`,
  createdDate: `2027-01-0${id}T10:00:00Z`,
  values: [
    { appletObjectFormFieldId: 1, value: name },
    { appletObjectFormFieldId: 2, value: 'yes' },
  ],
});
const applet = { appletGuid: 'a1', language: 'sv' };
const widget = { appletObjectWidgetGuid: 'w1' };

async function show(settings: object, answers = {}) {
  const bodies: string[] = [];
  const keep = (answer: object) => (body: string) => {
    bodies.push(body);
    return answer;
  };
  const shown = await showWidget(
    FormsWidgetComponent,
    { applet, widget, formName: 'Booking', ...settings },
    {
      'GET api/appletobjectforms/a1': () => [formOf('f1', 1)],
      'GET api/appletobjectformcontent/f1': () => [entry(1, 'Elin'), entry(2, 'Jonas')],
      'POST api/appletobjectformcontent': keep(entry(3, 'Ali')),
      'PUT api/appletobjectformcontent/e1': keep(entry(1, 'Eva')),
      ...answers,
    },
  );
  return { ...shown, bodies };
}
const press = (name: RegExp) => userEvent.click(screen.getByRole('button', { name }));
const answer = (text: string) => userEvent.type(screen.getByPlaceholderText('Name'), text);
const names = () => screen.getAllByPlaceholderText<HTMLInputElement>('Name').map(({ value }) => value);
const read = () => names()[0];
const confirm = async () => userEvent.click(within(await screen.findByRole('dialog')).getByRole('button'));

it('keeps an unfinished entry on the device until a new one was sent', async () => {
  const first = await show({ allowTempSave: true });
  await answer('Ali');
  await press(/html.Save$/);
  await confirm();
  first.fixture.destroy();
  TestBed.resetTestingModule();

  const { bodies } = await show({ allowTempSave: true });
  expect(read()).toBe('Ali');
  await press(/Submit/); // what was restored counts as a change
  await screen.findByText('Thank you');
  await confirm();
  expect(JSON.parse(bodies[0]!)).toMatchObject({ AppletObjectFormId: 1, Values: [{ Value: 'Ali' }] });
  expect(read()).toBe('');
  expect(TestBed.inject(WidgetChanges).widgetChanged()).toEqual({ widget });
  expect(localStorage.getItem('form_f1')).toBeNull();
});

it('confirms an entry whose copy could not be sent, and says so', async () => {
  await show({ allowForward: true });
  const toast = vi.spyOn(TestBed.inject(NotificationService), 'toastrError');
  await answer('Ali');
  await press(/Submit/);
  await confirm();
  await answer('Ali');
  await userEvent.click(screen.getByRole('checkbox', { name: /Send copy/ }));
  expect(screen.getByRole<HTMLButtonElement>('button', { name: /Submit/ }).disabled).toBe(true);
  await userEvent.type(screen.getByLabelText(/Email address/), 'ali@example.com');
  await press(/Submit/);
  await screen.findByText('Thank you');
  expect(toast).toHaveBeenCalledOnce();
});

it('lists what it is asked for, newest first, and corrects an entry beside a new one', async () => {
  const settings = {
    allowList: true,
    allowView: true,
    allowEdit: true,
    createdByFilter: 'any',
    filter: [{ term: 'x' }],
  };
  const { requests, bodies } = await show(settings);
  expect(decodeURIComponent(requests.at(-1)!)).toBe(
    'GET api/appletobjectformcontent/f1?createdByFilter=any&filter=[{"term":"x"}]&includes=Values',
  );
  const facts = () =>
    [...document.querySelectorAll('.fact')].map((each) => each.textContent.replace(/\s+/g, ' ').trim());
  expect(facts()).toEqual(['Name: Jonas', 'Name: Elin']);
  await press(/^1$/);
  await press(/html.Add$/);
  const [fresh, stored] = screen.getAllByPlaceholderText<HTMLInputElement>('Name');
  expect([fresh!.value, stored!.value]).toEqual(['', 'Elin']);
  await userEvent.clear(stored!);
  await userEvent.type(stored!, 'Eva');
  expect(screen.getByRole<HTMLButtonElement>('button', { name: /Submit/ }).disabled).toBe(true);
  await press(/html.Save$/);
  await confirm();
  expect(JSON.parse(bodies[0]!)).toMatchObject({ AppletObjectFormContentId: 1, Values: [{ Value: 'Eva' }] });
});

it('asks whoever may not see the entries to sign in, and to try again only where that may help', async () => {
  const refuse = (status: number) => () => {
    throw new HttpErrorResponse({ status });
  };
  const settings = { allowList: true, createdByFilter: 'any' };
  const first = await show(settings, { 'GET api/appletobjectformcontent/f1': refuse(401) });
  screen.getByRole('button', { name: /Sign in$/ });
  expect(screen.queryByRole('button', { name: /Try again/ })).toBeNull();
  first.fixture.destroy();
  TestBed.resetTestingModule();

  await show(settings, { 'GET api/appletobjectformcontent/f1': refuse(500) });
  screen.getByRole('button', { name: /Try again/ });
  expect(screen.queryByRole('button', { name: /Sign in$/ })).toBeNull();
});

it('keeps a corrected entry while others are searched, and asks before another one is opened', async () => {
  await show({ allowList: true, allowView: true, allowEdit: true, allowSearch: true });
  await press(/^1$/);
  await answer(' Maria');
  await userEvent.type(screen.getByRole('searchbox'), '2');
  await press(/^2$/);
  const question = within(await screen.findByRole('dialog', { name: /lose unsaved changes/ }));
  await userEvent.click(question.getByRole('button', { name: /Cancel/ }));
  expect(read()).toBe('Elin Maria');

  await press(/html.Add$/);
  await userEvent.type(screen.getAllByPlaceholderText('Name')[0]!, 'Ali');
  await press(/^2$/);
  await userEvent.click(await screen.findByRole('button', { name: /Continue/ }));
  await waitFor(() => expect(names()).toEqual(['Ali', 'Jonas']));
  await press(/^2$/); // what is typed beside it stays: nothing to ask
  expect(names()).toEqual(['Ali']);
});

it('opens the form that was chosen, also where another one has its name', async () => {
  const forms = [formOf('f1', 1), { ...formOf('f2', 2), name: 'Lunch' }];
  const { requests } = await show(
    { formName: undefined, showAllForms: true },
    { 'GET api/appletobjectforms/a1': () => forms, 'GET api/appletobjectforms/details/f2': () => forms[1] },
  );
  await press(/Lunch/);
  await screen.findByPlaceholderText('Name');
  expect(requests.at(-1)).toMatch(/details.f2/);
  await press(/Back/);
  await screen.findByRole('button', { name: 'Booking' });
});

it('sends a copy of an entry that is read, and thanks as the form does', async () => {
  const bodies: string[] = [];
  const settings = { allowList: true, allowView: true, allowForward: true };
  await show(settings, { 'POST api/appletobjectformcontent/forward/e2': (body: string) => void bodies.push(body) });
  await press(/^2$/);
  await press(/Send copy/);
  await userEvent.type(await screen.findByLabelText(/Email address/), 'ali@example.com{Enter}');
  await screen.findByText('Thank you');
  expect(JSON.parse(bodies[0]!)).toEqual({ Email: 'ali@example.com', Message: '', Culture: 'sv' });
});

it('offers visitors the way to entries of their own', async () => {
  await show({ allowList: true }, { 'GET api/appletobjectformcontent/f1': () => [] });
  expect(await screen.findByRole('button', { name: /Sign in/ })).toBeTruthy();
  await press(/html.Add$/);
  expect(screen.queryByRole('button', { name: /Sign in/ })).toBeNull();
});
