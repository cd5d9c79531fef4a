import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import { FieldType } from '@velko/records/field';
import { formsRoutes } from './forms.routes';

const form = {
  appletObjectFormId: 1,
  appletObjectFormGuid: 'f1',
  appletId: 1,
  name: 'Booking',
  fieldGroups: [{ name: 'Visit', fields: [{ appletObjectFormFieldId: 5, name: 'Place', fieldType: FieldType.Text }] }],
};
const area = {
  applet: () => ({ appletId: 1, appletGuid: 'a1' }),
  url: () => '/forms',
  scope: () => undefined,
  hasPermission: () => true,
};

it('goes back to the list with a new entry, and asks nothing about what is stored', async () => {
  const routes = [{ path: 'forms', providers: [{ provide: AppletArea, useValue: area }], children: formsRoutes }];
  const requests = await openScreen('/forms/f1/content/create', routes, {
    'GET api/appletobjectforms/details/f1': () => form,
    'GET api/appletobjectformcontent/f1': () => [],
    'POST api/appletobjectformcontent': () => ({ appletObjectFormContentId: 7, appletObjectFormContentGuid: 'e7' }),
  });
  await userEvent.type(await screen.findByLabelText('Place'), 'Quay');
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
  await screen.findByText(/The form content has been saved/);
  expect(TestBed.inject(Location).path()).toBe('/forms/f1/content');
  expect(requests.filter((request) => request.startsWith('POST'))).toHaveLength(1);
});
