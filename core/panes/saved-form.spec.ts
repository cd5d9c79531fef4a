import { Component, signal } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { SavePaneComponent } from './save-pane.component';
import { savedForm } from './saved-form';

const record = signal('a');
const stored = signal({ Name: 'Old' });
const canEdit = signal(true);
let answer: (name: string) => Promise<void>;

@Component({
  imports: [FormField, SavePaneComponent],
  template: `
    <save-pane notice="No right" [saving]="form" [canEdit]="canEdit()">
      <input aria-label="Name" [formField]="form.fields.Name" />
    </save-pane>
  `,
})
class NameComponent {
  protected readonly canEdit = canEdit;
  protected readonly form = savedForm({
    record,
    stored,
    rules: (values) => required(values.Name),
    save: ({ Name }) => answer(Name),
    success: 'Saved',
  });
}

const field = () => screen.getByLabelText<HTMLInputElement>('Name');
const button = () => screen.getByRole<HTMLButtonElement>('button', { name: /Save/ });
const settled = () => expect.poll(() => button().querySelector('.fa-spinner')).toBeNull();

beforeEach(async () => {
  record.set('a');
  stored.set({ Name: 'Old' });
  canEdit.set(true);
  answer = async (name) => stored.set({ Name: name.trim() });
  await openScreen('/', [{ path: '', component: NameComponent }], {});
});

it('can be saved while it holds something new and valid, and shows what was stored', async () => {
  expect(button().disabled).toBe(true);
  await userEvent.clear(field());
  expect(button().disabled).toBe(true);
  await userEvent.type(field(), 'Old');
  expect(button().disabled).toBe(true);
  await userEvent.type(field(), 'er  {Enter}');
  await screen.findByText('Saved');
  await settled();
  expect(field().value).toBe('Older');
  expect(button().disabled).toBe(true);
});

it('keeps a refused value, to be saved again', async () => {
  answer = () => Promise.reject(new Error('Taken'));
  await userEvent.type(field(), 'er');
  await userEvent.click(button());
  await screen.findByText('Taken');
  await settled();
  expect(field().value).toBe('Older');
  expect(button().disabled).toBe(false);
});

it('keeps what is being typed when the same record is read again, but never takes it into another', async () => {
  await userEvent.type(field(), 'er');
  stored.set({ Name: 'Changed elsewhere' });
  await expect.poll(() => field().value).toBe('Older');
  record.set('b');
  stored.set({ Name: 'Other' });
  await expect.poll(() => field().value).toBe('Other');
});

it('can only be read without the right to edit', async () => {
  canEdit.set(false);
  await screen.findByText('No right');
  expect(button().disabled).toBe(true);
  expect(field().closest('[inert][readonly="true"]')).not.toBeNull();
});
