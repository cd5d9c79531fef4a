import { Component, signal } from '@angular/core';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { ListFrameComponent } from './list-frame.component';
import { ListItemComponent } from './list-item.component';
import { loadedPage, type PageQuery } from './loaded-page';

const register = signal('members');
let people: string[];
let asked: PageQuery[];

@Component({
  imports: [ListFrameComponent, ListItemComponent],
  template: `
    <list-frame fetchingText="Fetching contacts" emptyText="No contacts found" [of]="contacts">
      @for (name of contacts.items(); track name) {
        <list-item [name]="name" />
      }
    </list-frame>
    <button (click)="contacts.reload()">Reload</button>
  `,
})
class ContactsComponent {
  protected readonly contacts = loadedPage(
    register,
    async (_, query) => {
      asked.push(query);
      const found = people.filter((name) => name.startsWith(query.search));
      const first = (query.page - 1) * query.pageSize;
      return { items: found.slice(first, first + query.pageSize), totalItems: found.length };
    },
    { pageSize: 2 },
  );
}
const names = () => [...document.querySelectorAll('list-item .name-label')].map(({ textContent }) => textContent);

describe('a list that arrives page by page', () => {
  beforeEach(async () => {
    asked = [];
    people = ['Alva', 'Bo', 'Elias', 'Elsa', 'Ella'];
    register.set('members');
    await openScreen('/', [{ path: '**', component: ContactsComponent }], {});
    await screen.findByText('Alva');
  });

  it('sends a search once the member pauses, and begins on its first page', async () => {
    await userEvent.click(screen.getByText('3'));
    await waitFor(() => expect(names()).toEqual(['Ella']));
    await userEvent.type(screen.getByRole('searchbox'), 'El');
    expect(names()).toEqual(['Ella']); // until the answer is there
    await waitFor(() => expect(names()).toEqual(['Elias', 'Elsa']));
    expect(asked.map(({ search, page }) => `${search} ${page}`)).toEqual([' 1', ' 3', 'El 1']);
  });

  it('goes back a page when the last record of the last one is gone', async () => {
    await userEvent.click(screen.getByText('3'));
    await waitFor(() => expect(names()).toEqual(['Ella']));
    people = people.slice(0, 4);
    await userEvent.click(screen.getByText('Reload'));
    await waitFor(() => expect(names()).toEqual(['Elias', 'Elsa']));
  });

  it('never shows one register the contacts of another', async () => {
    register.set('guests');
    await waitFor(() => expect(names()).toEqual([]));
    await screen.findByText('Alva');
  });
});
