import { Component, signal } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { keepFocus } from './keep-focus';

const rows = signal<readonly string[]>([]);
const isResting = signal(false);
const isInstalled = signal(false);
const isOpen = signal(false);
const isStored = signal(false);
const isAsking = signal(false);

@Component({
  template: `
    <p>
      <button [disabled]="isResting()" (click)="isResting.set(true)">Save</button>
      <span [attr.inert]="isResting() ? '' : null"><input aria-label="Name" /></span>
    </p>
    <div>
      @if (isInstalled()) {
        <button>Uninstall</button>
      } @else {
        <button (click)="isInstalled.set(true)">Install</button>
      }
    </div>
    <div>
      @if (isOpen()) {
        <p><button class="delete">Delete group</button> <button>Add field</button></p>
      } @else {
        <p><button (click)="isOpen.set(true)">Group</button></p>
      }
    </div>
    @if (isStored()) {
      <section>
        <form><button type="button">Choose an icon</button></form>
      </section>
    } @else {
      <section>
        <form><button type="button" (click)="isStored.set(true)">Create</button></form>
      </section>
    }
    @if (isAsking()) {
      <aside role="dialog"><button>Delete it</button></aside>
    }
    <ul>
      @for (row of rows(); track row) {
        <li>
          <a href="#">{{ row }}</a> <button (click)="onDelete(row)">Delete {{ row }}</button>
        </li>
      }
    </ul>
  `,
})
class ShopComponent {
  protected readonly rows = rows;
  protected readonly isResting = isResting;
  protected readonly isInstalled = isInstalled;
  protected readonly isOpen = isOpen;
  protected readonly isStored = isStored;
  protected readonly isAsking = isAsking;

  constructor() {
    keepFocus();
  }
  protected onDelete(row: string): void {
    rows.update((all) => all.filter((each) => each !== row));
  }
}
const press = async (name: string) => {
  screen.getByRole('button', { name }).focus();
  await userEvent.keyboard('{Enter}');
};
const focused = () => document.activeElement?.textContent;

describe('the keyboard', () => {
  beforeEach(async () => {
    rows.set(['Coffee', 'Waffle', 'Soup']);
    isResting.set(false);
    isInstalled.set(false);
    isOpen.set(false);
    isStored.set(false);
    isAsking.set(false);
    await openScreen('/', [{ path: '**', component: ShopComponent }], {});
  });

  it('stays beside a button that rests, and comes back to it', async () => {
    await press('Save');
    expect(document.activeElement?.tagName).toBe('P');
    isResting.set(false);
    await expect.poll(focused).toBe('Save');
  });

  it('comes back to the field of a dialog that was saved with Enter', async () => {
    const field = screen.getByLabelText('Name');
    field.focus();
    isResting.set(true);
    await expect.poll(() => document.activeElement?.tagName).toBe('P');
    isResting.set(false);
    await expect.poll(() => document.activeElement).toBe(field);
  });

  it('goes on with what took the place of a button or a row', async () => {
    await press('Install');
    expect(focused()).toBe('Uninstall');
    await press('Delete Waffle');
    expect(focused()).toBe('Soup');
    await press('Delete Soup');
    expect(focused()).toBe('Coffee');
    await press('Delete Coffee');
    expect(document.activeElement?.tagName).toBe('UL');
  });

  it('goes along with a row that finds another place', async () => {
    screen.getByRole('button', { name: 'Delete Soup' }).focus();
    for (const order of [
      ['Soup', 'Coffee', 'Waffle'],
      ['Waffle', 'Coffee', 'Soup'],
    ]) {
      rows.set(order);
      await expect.poll(() => screen.getAllByRole('link').map(({ textContent }) => textContent)).toEqual(order);
      expect(focused()).toBe('Delete Soup');
    }
  });

  it('is back in its place after a dialog, also where its row went meanwhile', async () => {
    for (const left of [
      ['Coffee', 'Waffle', 'Soup'],
      ['Coffee', 'Soup'],
    ]) {
      screen.getByRole('link', { name: 'Waffle' }).focus();
      isAsking.set(true);
      (await screen.findByRole('button', { name: 'Delete it' })).focus();
      rows.set(left);
      await expect.poll(() => screen.getAllByRole('link')).toHaveLength(left.length);
      isAsking.set(false);
      await expect.poll(focused).toBe(left[1]);
    }
  });

  it('never comes to "Delete" by itself', async () => {
    await press('Group');
    expect(focused()).toBe('Add field');
  });

  it('touches no control of the form that takes the place of a saved one', async () => {
    await press('Create');
    expect(document.activeElement?.tagName).toBe('SECTION');
  });

  it('goes nowhere once somebody has clicked beside everything', async () => {
    screen.getByRole('button', { name: 'Install' }).focus();
    await userEvent.click(document.body);
    isInstalled.set(true);
    await screen.findByRole('button', { name: 'Uninstall' });
    expect(document.activeElement).toBe(document.body);
  });
});
