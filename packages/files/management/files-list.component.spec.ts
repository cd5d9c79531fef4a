import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { fireEvent, screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import { filesRoutes } from './files.routes';

const stored = { appletFileId: 1, appletFileGuid: 'f1', appletId: 7, fileName: 'plan.pdf', filePath: '/plan.pdf' };
const bodies: object[] = [];
const keep = (body: string) => bodies.push(JSON.parse(body) as object) && {};

/** The archive of a project "p1". */
async function open(url = '/files', rights = ['read', 'create', 'edit', 'delete']): Promise<string[]> {
  bodies.length = 0;
  const area: Partial<AppletArea> = {
    applet: signal({ appletId: 7, appletGuid: 'a1' } as never),
    scope: signal('p1'),
    url: signal('/files'),
    hasPermission: (right) => rights.includes(right),
  };
  TestBed.configureTestingModule({ providers: [{ provide: AppletArea, useValue: area }] });
  return openScreen(url, [{ path: 'files', children: filesRoutes }], {
    'GET api/appletfiles/a1': () => [{ ...stored, systemTags: 'p1' }],
    'GET api/appletfiles/details/f1': () => ({ ...stored, systemTags: 'p1' }),
    'POST api/appletfiles/upload': () => ({ appletFileGuid: 'f2', fileName: 'font.woff2', filePath: '/font.woff2' }),
    'POST api/appletfiles': keep,
    'PUT api/appletfiles/f1': keep,
  });
}
const drop = (...names: string[]) => {
  const files = names.map((name) => new File(['x'], name));
  fireEvent.drop(screen.getByRole('list'), { dataTransfer: { files, types: ['Files'] } });
};

it("keeps to the project's files: in its list, with new ones and with changes", async () => {
  const requests = await open();
  await screen.findByText('plan.pdf');
  drop('font.woff2', 'run.exe');
  await screen.findByText(/run.exe|is invalid/);
  await waitFor(() => expect(bodies).toEqual([expect.objectContaining({ appletId: 7, systemTags: 'p1' })]));
  const reads = () => requests.filter((request) => request === 'GET api/appletfiles/a1?systemTags=p1');
  await waitFor(() => expect(reads()).toHaveLength(2)); // with the new one

  await userEvent.click(screen.getByRole('link', { name: 'plan.pdf' }));
  await userEvent.click(await screen.findByRole('link', { name: /Properties/ }));
  await userEvent.type(await screen.findByLabelText(/Description/), 'North');
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
  await waitFor(() => expect(bodies.at(-1)).toEqual({ Description: 'North', appletFileGuid: 'f1' }));
});

it('takes no file from whoever may only read', async () => {
  const requests = await open('/files', ['read']);
  await screen.findByText('plan.pdf');
  drop('plan2.pdf');
  expect(screen.getByRole<HTMLButtonElement>('button', { name: /New file/ }).disabled).toBe(true);
  expect(screen.getByTitle<HTMLButtonElement>(/Delete/).disabled).toBe(true);
  expect(requests).toHaveLength(1);
});
