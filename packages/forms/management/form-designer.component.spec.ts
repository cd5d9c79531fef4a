import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import { FieldType } from '@velko/records/field';
import { formsRoutes } from './forms.routes';

const area = {
  applet: () => ({ appletId: 1, appletGuid: 'a1' }),
  url: () => '/forms',
  scope: () => undefined,
  hasPermission: () => true,
};

it('saves with Enter, also a new field, and leaves the keyboard where it is', async () => {
  const texts = { name: 'Booking', confirmationHeader: 'Thank you', confirmationText: 'See you' };
  const ids = { appletObjectFormId: 1, appletObjectFormGuid: 'f1', appletId: 1 };
  let fields: object[] = [];
  const routes = [{ path: 'forms', providers: [{ provide: AppletArea, useValue: area }], children: formsRoutes }];
  const requests = await openScreen('/forms/f1/design', routes, {
    'GET api/appletobjectforms/details/f1': () => ({
      ...{ ...ids, ...texts },
      fieldGroups: [{ appletObjectFormFieldGroupId: 3, name: 'Visit', sortOrder: 1, fields }],
    }),
    'PUT api/appletobjectforms/f1': (body: string) => {
      const [{ Name, SortOrder }] = JSON.parse(body).FieldGroups[0].Fields;
      const settings = { name: Name, sortOrder: SortOrder, fieldType: FieldType.Text, isRequired: true };
      fields = [{ appletObjectFormFieldId: 5, appletObjectFormFieldGroupId: 3, ...settings }];
    },
  });
  await userEvent.click(await screen.findByRole('button', { name: /Add field/ }));
  await userEvent.click(await screen.findByRole('button', { name: /ts.Text$/ }));
  const name = await screen.findByLabelText<HTMLInputElement>(/settings.*Name/);
  for (const round of [1, 2]) {
    await userEvent.type(name, `${round}{Enter}`);
    await expect.poll(() => requests.length).toBe(1 + 2 * round);
    await TestBed.inject(ApplicationRef).whenStable();
    expect(document.activeElement).toBe(name);
  }
  expect(fields).toMatchObject([{ name: name.value }]);
});
