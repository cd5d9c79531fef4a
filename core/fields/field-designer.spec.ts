import { Component, signal } from '@angular/core';
import { apply } from '@angular/forms/signals';
import { type FieldGroup } from '@velko/records/field';
import { newField } from '@velko/records/field-records';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { savedForm } from '../panes/saved-form';
import { openScreen } from '../testing/open-screen';
import { fieldGroupsRules, openParts, storedIds, withIds } from './field-design';
import { FieldDesignerComponent } from './field-designer.component';

const stored = signal({ groups: [] as FieldGroup[] });
const component = () => opened()!;
const opened = signal<DesignComponent | undefined>(undefined);
let save: (groups: readonly FieldGroup[]) => Promise<FieldGroup[]>;

@Component({
  imports: [FieldDesignerComponent],
  template: '<field-designer [groups]="design.fields.groups" [open]="open" />',
})
class DesignComponent {
  readonly open = openParts();
  readonly design = savedForm({
    record: () => 1,
    stored,
    rules: (design) => apply(design.groups, fieldGroupsRules),
    save: async ({ groups }) => stored.set({ groups: await save(groups) }),
    takeIds: (typed, sent, answer) => ({ groups: withIds(typed.groups, storedIds(sent.groups, answer.groups)) }),
    success: 'Saved',
  });
  constructor() {
    opened.set(this);
  }
}

const groups = () => component().design.fields().value().groups;
const names = () => groups().map(({ name, fields }) => [name, ...fields.map((field) => field.name)]);
const field = (id: number, name: string) => newField(id, { name, sortOrder: id });
const group = (id: number, ...fields: FieldGroup['fields']) => ({
  fieldGroupId: id,
  name: `Group ${id}`,
  sortOrder: id,
  fields,
});
const click = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const addField = async (type: RegExp) => {
  await click(/Add field/);
  await userEvent.click(within(document.querySelector('.dropdown-menu.show')!).getByText(type));
};
const openDesign = async (...design: FieldGroup[]) => {
  stored.set({ groups: design });
  await openScreen('/', [{ path: '', component: DesignComponent }], {});
};

it('adds fields and groups, which open at once; a single group needs no name', async () => {
  await openDesign(group(1));
  expect(screen.queryByLabelText(/Name/)).toBeNull();
  await addField(/Numeric/);
  expect((await screen.findByLabelText<HTMLInputElement>(/Name/)).value).toMatch(/Numeric 1$/);
  expect(screen.getByText(/Range/)).toBeTruthy();
  await click(/Field group/);
  expect((await screen.findByLabelText<HTMLInputElement>(/Name/)).value).toMatch(/Field group 2$/);
  await click('Group 1');
  await addField(/\.File$/);
  expect(screen.queryByLabelText(/Searchable field/)).toBeNull();
  expect(
    groups().map(({ fields }) =>
      fields.map(({ fieldType, sortOrder, isRequired }) => [fieldType, sortOrder, isRequired]),
    ),
  ).toEqual([
    [
      [5, 1, true],
      [10, 2, true],
    ],
    [],
  ]);
});

it('can open and name again what lost its name, and be saved only then', async () => {
  await openDesign({ ...group(1, field(1, 'a')), name: '' }, group(2));
  expect(component().design.fields().valid()).toBe(false);
  await userEvent.click(screen.getAllByRole('button', { name: /Field group$/ })[1]!);
  await userEvent.type(await screen.findByLabelText(/Name/), 'Visit');
  expect(component().design.canSave()).toBe(true);
  await userEvent.clear(screen.getByLabelText(/Name/));
  expect(await screen.findByText(/form-field.*Required field/)).toBeTruthy();
  await userEvent.click(screen.getAllByTitle(/Delete/).at(-1)!);
  expect(await screen.findByLabelText(/Name/)).toBeTruthy();
  expect(names()).toEqual([['', 'a']]);
});

it('moves a field as its sort order is typed, and stays where one types', async () => {
  await openDesign(group(1, field(1, 'a'), field(2, 'b'), field(3, 'c')));
  await click('c');
  const order = () => screen.getByLabelText<HTMLInputElement>(/Sort order/);
  await userEvent.clear(order());
  expect(await screen.findByText(/form-field.*Required field/)).toBeTruthy();
  await userEvent.type(order(), '1');
  await waitFor(() => expect(document.activeElement).toBe(order()));
  await userEvent.keyboard('.5');
  await waitFor(() =>
    expect([...document.querySelectorAll('.panel-entry')].map((each) => each.classList.contains('active'))).toEqual([
      false,
      true,
      false,
    ]),
  );
});

it('never makes twice what is typed on while it is being saved', async () => {
  await openDesign(group(1, field(1, 'a')));
  await addField(/\.Text$/);
  await click(/Field group/);
  const sent: FieldGroup[][] = [];
  let answer!: (groups: FieldGroup[]) => void;
  save = (groups) => {
    sent.push([...groups]);
    return new Promise((resolve) => (answer = resolve));
  };
  const saving = component().design.save();
  await userEvent.type(await screen.findByLabelText(/Name/), '!');
  const ids = new Map(
    sent[0]!
      .flatMap((each) => [each.fieldGroupId, ...each.fields.map(({ fieldId }) => fieldId)])
      .map((id) => [id, Math.abs(id) + 100]),
  );
  answer(withIds(structuredClone(sent[0]!), new Map([...ids].filter(([id]) => id < 0))));
  await saving;
  expect(component().design.hasChanges()).toBe(true);
  expect(groups()[1]!.name).toMatch(/!$/);
  expect(
    groups()
      .flatMap((each) => [each.fieldGroupId, ...each.fields.map(({ fieldId }) => fieldId)])
      .filter((id) => id < 0),
  ).toEqual([]);
});
