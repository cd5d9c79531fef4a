import { Component } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '@velko/core/testing/open-screen';
import type { Applet } from '@velko/records/applet';
import { MessagesComponent } from './messages.component';

@Component({ imports: [MessagesComponent], template: '<messages [applet]="applet" />' })
class TestHost {
  protected readonly applet = { appletId: 1, appletGuid: 'a1' } as Applet;
}

it('writes, changes and deletes messages in a dialog over their table', async () => {
  let stored: object;
  const store = (body: string) => {
    const { Subject, Content } = JSON.parse(body) as Record<string, string>;
    const ids = { appletMessageId: 2, appletMessageGuid: 'm2' };
    return (stored = { ...ids, subject: Subject, content: Content, sendDate: '2026-09-01' });
  };
  const requests = await openScreen('/', [{ path: '', component: TestHost }], {
    'GET api/appletmessages/a1': () => [
      { appletMessageId: 1, appletMessageGuid: 'm1', subject: 'Soup', content: 'Hot' },
    ],
    'GET api/appletobjects/a1': () => [],
    'GET api/appletmessages/details/m2': () => stored,
    'POST api/appletmessages': store,
    'PUT api/appletmessages/m2': store,
    'DELETE api/appletmessages/m2': () => null,
  });
  await screen.findByText('Soup');
  expect(requests).toEqual(['GET api/appletmessages/a1']); // of every channel
  await userEvent.click(screen.getByRole('button', { name: /New message/ }));
  await userEvent.type(await screen.findByRole('textbox', { name: /Subject/ }), 'Buns');
  await userEvent.type(screen.getByRole('textbox', { name: /Content/ }), 'Warm');
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
  await screen.findByText(/The message has been created/);

  await userEvent.click(await screen.findByRole('button', { name: 'Buns' }));
  await userEvent.type(await screen.findByRole('textbox', { name: /Subject/ }), ' at six');
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
  await screen.findByRole('button', { name: 'Buns at six' });
  expect(screen.queryByRole('dialog')).toBeNull();

  await userEvent.click(screen.getAllByRole('button', { name: /Delete/ })[1]!);
  await userEvent.click(await screen.findByRole('button', { name: /OK/ }));
  await expect.poll(() => screen.queryByText('Buns at six')).toBeNull();
  screen.getByText('Soup');
});
