import { Location } from '@angular/common';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { FieldType } from '@velko/records/field';
import { formsRoutes } from './forms.routes';

const form = {
  appletObjectFormId: 1,
  appletObjectFormGuid: 'f1',
  appletId: 1,
  name: 'Booking',
  fieldGroups: [{ name: 'Visit', fields: [{ appletObjectFormFieldId: 5, name: 'Place', fieldType: FieldType.Text }] }],
};
const report = { appletObjectFormReportId: 2, appletObjectFormReportGuid: 'r2', name: 'So far', form, fields: [] };
const area = {
  applet: () => ({ appletId: 1, appletGuid: 'a1' }),
  url: () => '/forms',
  scope: () => undefined,
  hasPermission: () => true,
};

const press = async (name: RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const type = async (placeholder: RegExp, text: string) => {
  await userEvent.type(await screen.findByPlaceholderText(placeholder), text);
  await userEvent.tab();
};
/** Opens a screen of the package, and keeps what it sends. */
async function open(url: string, answers: Answers = {}) {
  const bodies: string[] = [];
  const keep = (answer?: object) => (body: string) => {
    bodies.push(body);
    return answer;
  };
  const routes = [{ path: 'forms', providers: [{ provide: AppletArea, useValue: area }], children: formsRoutes }];
  const requests = await openScreen(url, routes, {
    'GET api/appletobjectforms/details/f1': () => form,
    'GET api/appletobjectformcontent/f1': () => [],
    'POST api/appletobjectformcontent': keep({ appletObjectFormContentId: 7, appletObjectFormContentGuid: 'e7' }),
    'GET api/appletobjectformreports/details/r2': () => report,
    'POST api/appletobjectformreports': keep(report),
    'PUT api/appletobjectformreports/r2': keep(),
    'POST api/appletobjectformreportfields': keep({
      appletObjectFormReportFieldId: 9,
      appletObjectFormReportFieldGuid: 'x9',
    }),
    'PUT api/appletobjectformreportfields/x9': keep(),
    ...answers,
  });
  return { bodies, requests, changes: () => requests.filter((request) => !request.startsWith('GET')) };
}

it('goes back to the list with a new entry, and asks nothing about what is stored', async () => {
  const { changes } = await open('/forms/f1/content/create');
  await userEvent.type(await screen.findByLabelText('Place'), 'Quay');
  await press(/Save/);
  await screen.findByText(/The form content has been saved/);
  expect(TestBed.inject(Location).path()).toBe('/forms/f1/content');
  expect(changes()).toHaveLength(1);
});

it('offers a filter for the entries once a field can be searched', async () => {
  await open('/forms/f1/content');
  await screen.findByText(/No form content found/);
  expect(screen.queryByTitle(/Filter/)).toBeNull();
  const fields = form.fieldGroups[0]!.fields.map((field) => ({ ...field, isSearchable: true }));
  const fieldGroups = [{ name: 'Visit', fields }];
  TestBed.resetTestingModule();
  await open('/forms/f1/content', { 'GET api/appletobjectforms/details/f1': () => ({ ...form, fieldGroups }) });
  await userEvent.click(await screen.findByTitle(/Filter/));
  await screen.findByLabelText('Place');
});

it('saves a design with Enter, also a new field, and leaves the keyboard where it is', async () => {
  let fields: object[] = [];
  const { requests } = await open('/forms/f1/design', {
    'GET api/appletobjectforms/details/f1': () => ({
      ...form,
      confirmationHeader: 'Thank you',
      confirmationText: 'See you',
      fieldGroups: [{ appletObjectFormFieldGroupId: 3, name: 'Visit', sortOrder: 1, fields }],
    }),
    'PUT api/appletobjectforms/f1': (body) => {
      const [{ Name, SortOrder }] = JSON.parse(body).FieldGroups[0].Fields;
      const settings = { name: Name, sortOrder: SortOrder, fieldType: FieldType.Text, isRequired: true };
      fields = [{ appletObjectFormFieldId: 5, appletObjectFormFieldGroupId: 3, ...settings }];
    },
  });
  await press(/Add field/);
  await press(/ts.Text$/);
  const name = await screen.findByLabelText<HTMLInputElement>(/settings.*Name/);
  for (const round of [1, 2]) {
    await userEvent.type(name, `${round}{Enter}`);
    await expect.poll(() => requests.length).toBe(1 + 3 * round);
    await TestBed.inject(ApplicationRef).whenStable();
    expect(document.activeElement).toBe(name);
  }
  expect(fields).toMatchObject([{ name: name.value }]);
});

it('asks before a save takes fields along with their answers, not for one that was never stored', async () => {
  const fields = ['Place', 'Day'].map((name, index) => ({
    appletObjectFormFieldId: 5 + index,
    name,
    sortOrder: 1 + index,
    fieldType: FieldType.Text,
  }));
  const sent: unknown[] = [];
  await open('/forms/f1/design', {
    'GET api/appletobjectforms/details/f1': () => ({
      ...form,
      confirmationHeader: 'Thank you',
      confirmationText: 'See you',
      fieldGroups: [{ appletObjectFormFieldGroupId: 3, name: 'Visit', sortOrder: 1, fields }],
    }),
    'PUT api/appletobjectforms/f1': (body) => {
      sent.push(JSON.parse(body).FieldGroups[0].Fields.map(({ Name }: { Name: string }) => Name));
    },
  });
  const name = () => screen.findByLabelText(/settings.*Name/);
  const drop = (place: number) => userEvent.click(screen.getAllByTitle(/Delete/).at(place)!);
  await press(/Add field/);
  await press(/ts.Text$/);
  await name();
  await drop(-1);
  await press(/^Day$/);
  await userEvent.type(await name(), '!');
  await press(/Save/);
  await expect.poll(() => sent).toEqual([['Place', 'Day!']]);
  await drop(0);
  await press(/Save/);
  await press(/Cancel/);
  expect(sent).toHaveLength(1);
  await press(/Save/);
  await press(/OK/);
  await expect.poll(() => sent).toEqual([['Place', 'Day!'], ['Day']]);
});

it('shows rules that cannot be read as one that nothing passes, to be switched off', async () => {
  const subscriber = { appletObjectFormSubscriberId: 4, appletObjectFormSubscriberGuid: 's4', contentFilter: '[{' };
  const sent: string[] = [];
  await open('/forms/f1/design/notifications', {
    'GET api/appletobjectformsubscribers/f1': () => [subscriber],
    'PUT api/appletobjectformsubscribers/s4': (body) => void sent.push(body),
  });
  await userEvent.click(await screen.findByTitle(/Content rules/));
  await userEvent.click(await screen.findByRole('switch', { name: /nothing passes until/ }));
  await userEvent.click(screen.getAllByRole('button', { name: /Save/ }).at(-1)!);
  await expect.poll(() => sent.map((body) => JSON.parse(body))).toMatchObject([{ contentFilter: null }]);
});

it('begins a report with its properties, and goes on with its fields', async () => {
  // Fields that were added now would belong to no report.
  const { changes, bodies } = await open('/forms/f1/reports/create/design/fields');
  await type(/html.Name$/, 'So far');
  await press(/Save/);
  await press(/Add field/);
  expect(changes()).toEqual(['POST api/appletobjectformreports']);
  expect(JSON.parse(bodies[0]!)).toMatchObject({ AppletObjectFormId: 1, Name: 'So far', StartDate: null });
});

it('stores a field once, and none of the periods that are tried out in the preview', async () => {
  const { changes } = await open('/forms/f1/reports/r2/design');
  await press(/Add field/);
  await press(/^Place$/);
  for (const tab of [/Properties/, /Fields/]) await userEvent.click(screen.getByRole('link', { name: tab }));
  await userEvent.type((await screen.findAllByPlaceholderText(/No end date/))[0]!, '2027-05-01');
  await userEvent.tab();
  await press(/Save/);
  await screen.findByText(/The report has been saved/);
  expect(changes()).toEqual(['POST api/appletobjectformreportfields']);
  await press(/^Place$/);
  await press(/ts.Table/);
  await press(/Pie chart/);
  await press(/Save/);
  await expect
    .poll(changes)
    .toEqual(['POST api/appletobjectformreportfields', 'PUT api/appletobjectformreportfields/x9']);
});
