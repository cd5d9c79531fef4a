import { inject, provideAppInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AuthService } from '@velko/core/auth/auth.service';
import { type Answers, standInApi } from '@velko/core/testing/stand-in-api';
import { AppletWorkspace } from './applet-workspace';

/** A backend that keeps the whole record of each save, as a real one does, and answers without the related ones. */
function start(): { workspace: AppletWorkspace; answers: Answers } {
  let stored: Record<string, unknown> = { appletId: 1, appletGuid: 'a1', name: 'Café', css: 'a{}' };
  const answers: Answers = {
    'GET api/applets/details/a1': () => ({ ...stored, domain: { domain: 'cafe.se' } }),
    'GET api/applets/details/a2': () => ({ appletGuid: 'a2', name: 'Club' }),
    'GET api/appletplugins/a1': () => [{ appletPluginGuid: 'p1' }],
    'GET api/appletplugins/a2': () => [],
    'PUT api/applets/a1': (body) => {
      const { domain: _domain, plugins: _plugins, ...own } = JSON.parse(body) as Record<string, unknown>;
      return (stored = own);
    },
  };
  standInApi(answers);
  TestBed.configureTestingModule({
    providers: [
      provideAppInitializer(() => inject(AuthService).user.set({ subscriptionMember: { role: 1 } } as never)),
    ],
  });
  return { workspace: TestBed.inject(AppletWorkspace), answers };
}

const open = async (workspace: AppletWorkspace, guid: string) => {
  await workspace.find(guid);
  workspace.show();
};

it('saves two forms at once without one undoing the other, and keeps what the answers lack', async () => {
  const { workspace } = start();
  await open(workspace, 'a1');
  await Promise.all([workspace.save({ name: 'Café Lotsen' }), workspace.save({ css: 'b{}' })]);
  await workspace.reload();
  expect(workspace.applet()).toMatchObject({ name: 'Café Lotsen', css: 'b{}', domain: { domain: 'cafe.se' } });
  expect(workspace.applet().plugins).toHaveLength(1);
});

it('never shows or sends a refused value again', async () => {
  const { workspace, answers } = start();
  const accept = answers['PUT api/applets/a1']!;
  await open(workspace, 'a1');
  delete answers['PUT api/applets/a1'];
  await expect(workspace.save({ url: 'taken' })).rejects.toThrow();
  expect(workspace.applet().url).toBeUndefined();
  answers['PUT api/applets/a1'] = accept;
  await workspace.save({ name: 'New' });
  expect(workspace.applet()).not.toHaveProperty('url');
});

it('shows the applet that was asked for last, however the answers come', async () => {
  const { workspace } = start();
  await Promise.all([open(workspace, 'a1'), open(workspace, 'a2')]);
  expect(workspace.applet().name).toBe('Club');

  await open(workspace, 'a1');
  const late = workspace.save({ name: 'Latest' });
  await open(workspace, 'a2');
  await late;
  expect(workspace.applet().name).toBe('Club');
});

it('drops what it reads again when a save has overtaken it', async () => {
  const { workspace } = start();
  await open(workspace, 'a1');
  const reading = workspace.reload();
  await workspace.save({ name: 'Newer' });
  await reading;
  expect(workspace.applet().name).toBe('Newer');
});
