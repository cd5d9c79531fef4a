import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '../applets/applet-area';
import { NotificationService } from '../notifications/notification.service';
import { UserService } from '../users/user.service';
import { openScreen } from '../testing/open-screen';
import { standInApi } from '../testing/stand-in-api';
import type { ChosenPerson } from './person-search.component';
import { PersonSearchComponent } from './person-search.component';
import { personUser } from './person-user';
import { isValidEmail } from './valid-email';

it.each([
  ['anna.berg@example.com', true],
  ['ANNA@Example.COM', true],
  ['"anna berg"@example.com', true],
  ['anna@[10.0.0.1]', true],
  ['anna@example.c', false],
  ['anna@example', false],
  ['anna@', false],
  ['anna..berg@example.com', false],
  [' anna@example.com', false],
  ['', false],
])('knows an address that somebody may have: %s', (text, isValid) => expect(isValidEmail(text)).toBe(isValid));

const chosen: ChosenPerson[] = [];
@Component({
  imports: [PersonSearchComponent],
  template: `<person-search knownText="Already in" [known]="[2]" (choose)="onChoose($event)" />`,
})
class SearchComponent {
  protected onChoose(person: ChosenPerson): void {
    chosen.push(person);
  }
}

it('offers to make an account for nothing but the address that was looked up', async () => {
  const answers = { 'GET api/users': () => [] as object[] };
  const requests = await openScreen('/', [{ path: '', component: SearchComponent }], answers);
  const type = (text: string) => userEvent.type(screen.getByRole('textbox'), text);
  screen.getByText(/State a Velko-ID/);
  await type(' astrid@example.co'); // as it was copied
  await screen.findByRole('button', { name: /Create/ });
  await type('m');
  expect(screen.queryByRole('button', { name: /Create/ })).toBeNull();
  await userEvent.click(await screen.findByRole('button', { name: /Create/ }));
  expect(chosen).toEqual([{ email: 'astrid@example.com' }]);
  expect(requests).toEqual(['GET api/users?email=astrid%40example.co', 'GET api/users?email=astrid%40example.com']);

  answers['GET api/users'] = () => [{ userId: 2, name: 'Omar' }];
  await type('{Backspace}');
  await screen.findByText('Already in');
  answers['GET api/users'] = () => [{ userId: 3, name: 'Maj' }];
  await type('m');
  await screen.findByRole('button', { name: /Maj/ });
  await type('{Enter}');
  expect(chosen.at(-1)).toMatchObject({ userId: 3 });
});

it('links who was chosen last, whichever answer comes first, whatever is read again or fails at first', async () => {
  const answers: Record<string, () => void> = {};
  const refusals: Record<string, (failure: Error) => void> = {};
  const getUserByApplet = (_applet: string, userGuid: string) =>
    new Promise((resolve, reject) => {
      answers[userGuid] = () => resolve({ appletUserGuid: `access-${userGuid}` });
      refusals[userGuid] = reject;
    });
  const area = { applet: () => ({ appletGuid: 'a1' }), hasPermission: () => false };
  standInApi({});
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: AppletArea, useValue: area },
      { provide: UserService, useValue: { getUserByApplet } },
    ],
  });
  const stored = signal<{ link: string | null }>({ link: null });
  const user = TestBed.runInInjectionContext(() => personUser({ record: () => 'r1', stored: () => stored().link }));
  const choose = (userGuid: string) => user.choose({ userId: 1, userGuid, name: userGuid, email: '' });
  const choices = [choose('astrid'), choose('maj')];
  answers['maj']!();
  await choices[1];
  answers['astrid']!();
  await choices[0];
  stored.set({ link: null });
  expect(await user.store()).toBe('access-maj');
  stored.set({ link: 'access-maj' });
  expect(user.isChanged()).toBe(false);

  const failing = choose('bo');
  refusals['bo']!(new Error('Away'));
  await failing;
  TestBed.inject(NotificationService).toasts()[0]!.answers![0]!.choose();
  answers['bo']!();
  expect(await user.store()).toBe('access-bo');

  const late = choose('omar');
  user.disconnect();
  answers['omar']!();
  await late;
  expect(await user.store()).toBeNull();
});
