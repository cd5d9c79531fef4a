import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormField, maxLength } from '@angular/forms/signals';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { required } from '../forms/required';
import { openScreen } from '../testing/open-screen';
import { fieldSaver } from './field-saver';
import { SavePaneComponent } from './save-pane.component';
import { savedForm } from './saved-form';
import { newRow, savedRows } from './saved-rows';
import { unsavedWork } from './unsaved-work.service';

const record = signal('a');
const stored = signal<{ Name: string; Note?: string }>({ Name: 'Old' });
const canEdit = signal(true);
const isUploading = signal(false);
let answer: (name: string) => Promise<void>;
let reading: Promise<void>;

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
    rules: (values) => {
      required(values.Name);
      maxLength(values.Note!, 10);
    },
    refresh: () => reading,
    save: ({ Name }) => answer(Name),
    success: 'Saved',
  });
  constructor() {
    unsavedWork({ hasChanges: isUploading, isSaving: isUploading, isUpload: true });
  }
}

const field = () => screen.getByLabelText<HTMLInputElement>('Name');
const button = () => screen.getByRole<HTMLButtonElement>('button', { name: /Save/ });
const settled = () => expect.poll(() => button().querySelector('.fa-spinner')).toBeNull();

beforeEach(async () => {
  record.set('a');
  stored.set({ Name: 'Old' });
  canEdit.set(true);
  reading = Promise.resolve();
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

it('is not kept from being saved by what was stored before a rule', async () => {
  stored.set({ Name: 'Old', Note: 'Longer than notes may be now' });
  await userEvent.type(field(), 'er{Enter}');
  await screen.findByText('Saved');
  await settled();
  expect(stored().Name).toBe('Older');
});

it('is saved with a picture that is on its way, not without', async () => {
  isUploading.set(true);
  await userEvent.type(field(), 'er{Enter}');
  expect(button().disabled).toBe(true);
  isUploading.set(false);
  await expect.poll(() => button().disabled).toBe(false);
  expect(screen.queryByText('Saved')).toBeNull();
});

it('keeps a refused value, to be saved again', async () => {
  answer = () => Promise.reject(new Error('Taken'));
  await userEvent.type(field(), 'er');
  await userEvent.click(button());
  await screen.findByText('Taken');
  await settled();
  expect(field().value).toBe('Older');
  expect(button().disabled).toBe(false);
  answer = () => Promise.resolve();
  await userEvent.click(button());
  await screen.findByText('Saved');
  expect(screen.queryByText('Taken')).toBeNull();
});

it('sends what was there when Save was pressed, also if it has become invalid while the record was read again', async () => {
  const { promise, resolve } = Promise.withResolvers<void>();
  reading = promise;
  const save = vi.fn(answer);
  answer = save;
  await userEvent.type(field(), 'er');
  await userEvent.click(button());
  await userEvent.clear(field());
  resolve();
  await settled();
  expect([save.mock.calls, field().value]).toEqual([[['Older']], '']);
});

it('keeps what is being typed when the same record is read again, but never takes it into another', async () => {
  await userEvent.type(field(), 'er');
  stored.set({ Name: 'Changed elsewhere' });
  await expect.poll(() => field().value).toBe('Older');
  record.set('b');
  stored.set({ Name: 'Other' });
  await expect.poll(() => field().value).toBe('Other');
});

it('saves what stood there when Save was pressed, and keeps what is typed or changed back since', async () => {
  const names: string[] = [];
  answer = async (name) => {
    names.push(name);
    await userEvent.clear(field());
    await userEvent.type(field(), 'Old');
    stored.set({ Name: name });
  };
  let read!: () => void;
  reading = new Promise((resolve) => (read = resolve));
  await userEvent.type(field(), 'er{Enter}');
  await userEvent.type(field(), ' and ol');
  read();
  await screen.findByText('Saved');
  await settled();
  expect([names, field().value, button().disabled]).toEqual([['Older'], 'Old', false]);
});

it('takes over what others have stored meanwhile', async () => {
  stored.set({ Name: 'Old', Note: '' });
  let read!: () => void;
  reading = new Promise((resolve) => (read = resolve));
  answer = async (name) => stored.update((now) => ({ ...now, Name: name }));
  await userEvent.type(field(), 'er{Enter}');
  stored.set({ Name: 'Old', Note: 'Of others' });
  read();
  await screen.findByText('Saved');
  await settled();
  expect(button().disabled).toBe(true);
});

it('can only be read without the right to edit', async () => {
  canEdit.set(false);
  await screen.findByText('No right');
  expect(button().disabled).toBe(true);
  expect(field().closest('[inert][readonly="true"]')).not.toBeNull();
});

interface Item {
  readonly channelItemId: number;
  readonly channelItemGuid: string;
  readonly length: number;
}
/** A record as it is stored by now, whoever has changed it, and what its rows were asked. */
const channel = { Name: 'Lobby', Note: '' };
const sent: string[] = [];
let isRefused = false;

@Component({
  imports: [FormField, SavePaneComponent],
  template: `
    <save-pane [saving]="form">
      <input aria-label="Name" [formField]="form.fields.Name" />
      <input aria-label="Note" [formField]="form.fields.Note" />
      <button type="button" (click)="onAdd()">Add</button>
    </save-pane>
  `,
})
class ChannelComponent {
  private readonly seen = signal({ ...channel });
  private readonly saveFields = fieldSaver<typeof channel>(
    async () => channel,
    async (changed) => Object.assign(channel, changed),
  );
  private readonly items = savedRows<'channelItem', Item>({
    kind: 'channelItem',
    record: () => 1,
    stored: () => [],
    add: async (item) => {
      sent.push('item');
      if (isRefused) throw new Error('Too many items');
      return item;
    },
    change: async () => undefined,
    remove: async () => undefined,
    read: async () => [],
  });
  protected readonly form = savedForm({
    record: () => 1,
    stored: this.seen,
    rules: (values) => required(values.Name),
    save: async (_all, changes) => {
      sent.push(Object.keys(changes).join());
      this.seen.set({ ...(await this.saveFields(this.seen(), changes)) });
    },
    rows: this.items,
    success: 'Saved',
  });
  protected onAdd(): void {
    this.items.rows.update((items) => [...items, { ...newRow('channelItem'), length: 10 }]);
  }
}

it('changes nothing but what the member has changed, and sends the rows once the record is stored', async () => {
  TestBed.resetTestingModule();
  await openScreen('/', [{ path: '', component: ChannelComponent }], {});
  const note = screen.getByLabelText<HTMLInputElement>('Note');
  Object.assign(channel, { Note: 'Of another window' });
  await userEvent.type(field(), ' TV');
  await userEvent.click(screen.getByRole('button', { name: 'Add' }));
  isRefused = true;
  await userEvent.click(button());
  await screen.findByText('Too many items');
  await settled();
  expect(sent.splice(0)).toEqual(['Name', 'item']);
  expect([channel, note.value]).toEqual([{ Name: 'Lobby TV', Note: 'Of another window' }, 'Of another window']);
  expect(screen.queryByText('Saved')).toBeNull();

  isRefused = false;
  await userEvent.click(button());
  await screen.findByText('Saved');
  expect(sent).toEqual(['item']);
  expect(button().disabled).toBe(true);
});
