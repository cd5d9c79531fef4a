import { Component, signal } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { MembersPanelComponent } from './members-panel.component';

const isLoading = signal(true);

@Component({
  imports: [MembersPanelComponent],
  template: `
    <members-panel
      [texts]="texts"
      [reading]="reading"
      [members]="[]"
      [candidates]="[{ id: 1, name: 'Omar' }]"
      [add]="change"
      [remove]="change"
    />
  `,
})
class GroupComponent {
  protected readonly reading = { isLoading, hasFailed: signal(false), reload: () => undefined };
  protected readonly change = () => Promise.resolve();
  protected readonly texts = {
    add: 'Add user',
    nobody: 'No users to add',
    fetching: 'Fetching users',
    empty: 'No users found',
    question: 'Remove?',
    added: 'Added',
    removed: 'Removed',
  };
}

it('offers people once it is known who is in, and still while that is read again', async () => {
  await openScreen('/', [{ path: '**', component: GroupComponent }], {});
  await userEvent.click(screen.getByRole('button', { name: /Add user/ }));
  expect(screen.queryByRole('button', { name: 'Omar' })).toBeNull();
  isLoading.set(false);
  await screen.findByRole('button', { name: 'Omar' });
  isLoading.set(true);
  await screen.findByText('Fetching users');
  screen.getByRole('button', { name: 'Omar' });
});
