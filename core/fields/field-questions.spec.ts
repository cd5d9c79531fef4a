import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { FieldGroup, FieldType, FieldValue } from '@velko/records/field';
import { newField } from '@velko/records/field-records';
import { fireEvent, screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { UnsavedWorkService } from '../panes/unsaved-work.service';
import { openScreen } from '../testing/open-screen';
import { answers } from './answers';
import { FieldQuestionsComponent, type GroupViewMode } from './field-questions.component';

const groups = signal<readonly FieldGroup[]>([]);
const stored = signal<readonly FieldValue[]>([]);
const viewMode = signal<GroupViewMode>('');
const component = () => opened()!;
const opened = signal<FormComponent | undefined>(undefined);

@Component({
  imports: [FieldQuestionsComponent],
  template: '<field-questions [answers]="answers" [keeping]="keeping" [viewMode]="viewMode()" />',
})
class FormComponent {
  readonly answers = answers({ groups, stored });
  protected readonly viewMode = viewMode;
  protected readonly keeping = {
    files: { target: { api: 'backend' as const, resource: 'api/upload', maxMegabytes: 1, isAnonymous: true } },
  };
  constructor() {
    opened.set(this);
  }
}

const field = (fieldId: number, fieldType: FieldType, settings = {}) =>
  newField(fieldId, { name: `Field ${fieldId}`, fieldType, sortOrder: fieldId, ...settings });
const group = (fieldGroupId: number, ...fields: FieldGroup['fields']): FieldGroup => ({
  fieldGroupId,
  name: `Group ${fieldGroupId}`,
  sortOrder: fieldGroupId,
  fields,
});
const sent = () =>
  Object.fromEntries(
    component()
      .answers.values()
      .map(({ fieldId, value }) => [fieldId, value]),
  );
const openForm = async (...shown: FieldGroup[]) => {
  groups.set(shown);
  await openScreen('/', [{ path: '', component: FormComponent }], {
    'POST api/upload': () => ({ filename: 'f1.PNG' }),
  });
};

beforeEach(() => {
  stored.set([]);
  viewMode.set('');
});

it('gives each answer to its own field, whatever stands hidden before it', async () => {
  await openForm(
    group(2, field(3, 1, { defaultValue: 'three' }), field(4, 5)),
    group(1, field(2, 1), field(1, 1, { isHidden: true })),
  );
  await userEvent.type(screen.getByLabelText('Field 2'), 'two');
  await userEvent.type(screen.getByLabelText('Field 4'), '4.5');
  expect(sent()).toEqual({ 2: 'two', 3: 'three', 4: 4.5 });
});

it('begins with defaults only where nothing was ever answered', async () => {
  const withDefault = (id: number) => field(id, 1, { defaultValue: 'as usual' });
  stored.set([{ fieldId: 1, valueId: 7, value: '' }]);
  await openForm(group(1, withDefault(1), withDefault(2), field(3, 6)));
  expect(sent()).toEqual({ 1: '', 2: 'as usual', 3: '' });
  expect(component().answers.isChanged()).toBe(false);
});

it('keeps a day as its noon, and a moment that nobody touches as it came', async () => {
  stored.set([{ fieldId: 2, valueId: 7, value: '2027-05-01T08:15:27Z' }]);
  await openForm(group(1, field(1, 6), field(2, 7)));
  await userEvent.type(screen.getByLabelText('Field 1'), '2027-05-02');
  await userEvent.click(screen.getByLabelText('Field 2'));
  await userEvent.tab();
  expect(sent()).toEqual({ 1: new Date(2027, 4, 2, 12).toISOString(), 2: '2027-05-01T08:15:27Z' });

  await userEvent.type(screen.getByLabelText('Field 1'), 'x');
  await userEvent.tab();
  expect(await screen.findByText(/Write the date/)).toBeTruthy();
  expect(component().answers.isValid()).toBe(false);
});

it('ticks options in any order, and takes back one that holds a comma', async () => {
  stored.set([{ fieldId: 1, valueId: 7, value: 'Tea, black' }]);
  await openForm(
    group(
      1,
      field(1, 9, { predefinedValues: ['Tea', 'Tea, black', 'Coffee=2'] }),
      field(2, 8, { predefinedValues: ['Yes', 'No'] }),
    ),
  );
  await userEvent.click(screen.getByLabelText('Coffee=2'));
  await userEvent.click(screen.getByLabelText('Tea'));
  await userEvent.click(screen.getByLabelText('Tea, black'));
  await userEvent.click(screen.getByLabelText('Yes'));
  await userEvent.click(screen.getByLabelText('No'));
  expect(sent()).toEqual({ 1: 'Coffee=2,Tea', 2: 'No' });
});

it('keeps what others have ticked in the same question meanwhile', async () => {
  const isStored = (value: string) => stored.set([{ fieldId: 1, valueId: 7, value }]);
  isStored('Milk');
  await openForm(group(1, field(1, 9, { predefinedValues: ['Milk', 'Nuts, all', 'Gluten'] })));
  await userEvent.click(screen.getByLabelText('Nuts, all'));
  isStored('Milk,Gluten');
  expect(sent()).toEqual({ 1: 'Milk,Nuts, all,Gluten' });
  isStored('Gluten');
  expect(sent()).toEqual({ 1: 'Nuts, all,Gluten' });
});

it('shows an answer whose option is no longer offered', async () => {
  stored.set([{ fieldId: 1, valueId: 7, value: 'Milk' }]);
  await openForm(group(1, field(1, 8, { predefinedValues: ['Tea', 'Coffee'] })));
  expect(screen.getByLabelText<HTMLInputElement>('Milk').checked).toBe(true);
  expect(screen.getAllByRole('radio')).toHaveLength(3);
});

it('tells all that is wrong, once a value was changed', async () => {
  await openForm(group(1, field(1, 3, { isRequired: true, minCharCount: 9 })));
  expect(screen.queryByText(/Required field/)).toBeNull();
  const email = screen.getByLabelText('Field 1');
  await userEvent.type(email, 'elin@');
  expect([!!(await screen.findByText(/Invalid length/)), !!screen.getByText(/Invalid format/)]).toEqual([true, true]);
  await userEvent.clear(email);
  expect(await screen.findByText(/Required field/)).toBeTruthy();
  expect(screen.queryByText(/Invalid/)).toBeNull();
});

it('lets an answer be that is older than its rule, until it is changed', async () => {
  stored.set([{ fieldId: 1, valueId: 7, value: 'elin' }]);
  await openForm(group(1, field(1, 3)));
  expect(component().answers.isValid()).toBe(true);
  await userEvent.type(screen.getByLabelText('Field 1'), '@');
  expect(component().answers.isValid()).toBe(false);
});

it('opens a step when all before it are right', async () => {
  viewMode.set('steps');
  await openForm(group(1, field(1, 1, { isRequired: true })), group(2, field(2, 1)), group(3, field(3, 1)));
  const next = () => screen.getByRole<HTMLButtonElement>('button', { name: /Next/ });
  expect(next().disabled).toBe(true);
  expect(screen.queryByRole('button', { name: 'Group 3' })).toBeNull();
  await userEvent.type(screen.getByLabelText('Field 1'), 'x');
  await userEvent.click(next());
  expect(document.activeElement).toBe(screen.getByRole('heading', { name: 'Group 2' }));
  await userEvent.click(screen.getByRole('button', { name: 'Group 3' }));
  expect(screen.queryByRole('button', { name: /Next/ })).toBeNull();
  expect(sent()).toEqual({ 1: 'x', 2: '', 3: '' });
});

it('counts as busy while a file is on its way, and takes the newest one', async () => {
  await openForm(group(1, field(1, 10)));
  const drop = (...files: File[]) => fireEvent.drop(screen.getByTitle(/Upload/), { dataTransfer: { files } });
  vi.stubGlobal('URL', Object.assign(URL, { createObjectURL: () => 'blob:f1', revokeObjectURL: () => undefined }));
  drop(new File([new Uint8Array(2 ** 21)], 'large.pdf'));
  expect(await screen.findByText(/is too big/)).toBeTruthy();
  drop(new File(['x'], 'quay.PNG'));
  await waitFor(() => expect(sent()).toEqual({ 1: 'f1.PNG' }));
  expect(await screen.findByRole('link', { name: /Download/ })).toHaveProperty('href', 'blob:f1');
  expect([component().answers.isChanged(), TestBed.inject(UnsavedWorkService).isUploading()]).toEqual([true, false]);
  await userEvent.click(screen.getByRole('button', { name: /Clear/ }));
  expect(sent()).toEqual({ 1: '' });
});

it('after a save takes what was stored, and keeps what was typed or changed back meanwhile', async () => {
  await openForm(group(1, field(1, 5), field(2, 1), field(3, 1)));
  await userEvent.type(screen.getByLabelText('Field 1'), '007');
  await userEvent.type(screen.getByLabelText('Field 2'), 'a');
  await userEvent.type(screen.getByLabelText('Field 3'), 'c');
  let answer!: () => void;
  const settled = component().answers.settle(new Promise<void>((resolve) => (answer = resolve)));
  await userEvent.type(screen.getByLabelText('Field 2'), 'b');
  await userEvent.clear(screen.getByLabelText('Field 3'));
  stored.set(['7', 'a', 'c'].map((value, place) => ({ fieldId: place + 1, valueId: place + 11, value })));
  answer();
  await settled;
  expect(component().answers.values()).toEqual([
    { fieldId: 1, valueId: 11, value: '7' },
    { fieldId: 2, valueId: 12, value: 'ab' },
    { fieldId: 3, valueId: 13, value: '' },
  ]);
  expect(component().answers.isChanged()).toBe(true);
});
