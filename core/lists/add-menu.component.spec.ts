import { Component, signal } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { AddMenuComponent, type Candidate } from './add-menu.component';

const groups = signal<readonly Candidate[]>([]);
let answer: PromiseWithResolvers<boolean>;
const add = vi.fn(() => answer.promise);

@Component({
  imports: [AddMenuComponent],
  template: `<add-menu text="Add user group" emptyText="All groups are added" [candidates]="groups()" [add]="add" />`,
})
class GroupsComponent {
  protected readonly groups = groups;
  protected readonly add = add;
}
const open = () => userEvent.click(screen.getByRole('button', { name: /Add user group/ }));
const offered = () =>
  screen.queryAllByRole('button', { name: /Girls|Kiosk|Group/ }).map((each) => each.textContent.trim());

describe('a menu of what can be added', () => {
  beforeEach(async () => {
    add.mockClear();
    answer = Promise.withResolvers();
    groups.set([
      { id: 1, name: 'Girls 12' },
      { id: 2, name: 'Kiosk' },
    ]);
    await openScreen('/', [{ path: '**', component: GroupsComponent }], {});
    await open();
  });

  it('offers no choice twice, until the list has been read again', async () => {
    await userEvent.click(screen.getByRole('button', { name: 'Kiosk' }));
    await open();
    expect(offered()).toEqual(['Girls 12']);
    answer.resolve(true);
    groups.set([{ id: 3, name: 'Group of three' }]);
    await screen.findByRole('button', { name: 'Group of three' });
    groups.set([{ id: 2, name: 'Kiosk' }]); // it was taken out of the list again
    await screen.findByRole('button', { name: 'Kiosk' });
  });

  it('offers it again when it could not be added', async () => {
    await userEvent.click(screen.getByRole('button', { name: 'Kiosk' }));
    await open();
    answer.resolve(false);
    await screen.findByRole('button', { name: 'Kiosk' });
  });

  it('finds in many by any part of the name, and says when nobody is left', async () => {
    groups.set(Array.from({ length: 20 }, (_, id) => ({ id, name: `Group ${id}` })));
    await userEvent.type(await screen.findByRole('searchbox'), '19');
    expect(offered()).toEqual(['Group 19']);
    groups.set([]);
    await screen.findByText('All groups are added');
  });
});
