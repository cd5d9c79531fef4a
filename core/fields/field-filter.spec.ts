import { Component, signal } from '@angular/core';
import type { FieldGroup } from '@velko/records/field';
import type { FilterRule } from '@velko/records/field-filter';
import { newField } from '@velko/records/field-records';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { FieldFilterComponent } from './field-filter.component';

const rules = signal<readonly FilterRule[]>([]);
const hasTests = signal(false);
const hasBoxes = signal(false);
const groups: FieldGroup[] = [
  {
    fieldGroupId: 1,
    name: 'Visit',
    sortOrder: 1,
    fields: [
      newField(1, { name: 'Name', isSearchable: true }),
      newField(2, { name: 'Place', fieldType: 8, predefinedValues: ['Inside=0', 'Outside=1'], isSearchable: true }),
      newField(3, { name: 'Day', fieldType: 6, isSearchable: true }),
      newField(4, { name: 'Picture', fieldType: 10 }),
    ],
  },
];

@Component({
  imports: [FieldFilterComponent],
  template: `<field-filter
    [groups]="groups"
    [(rules)]="rules"
    [hasTests]="hasTests()"
    [hasBoxes]="hasBoxes()"
    [showsOnlySearchable]="!hasTests()"
  />`,
})
class FilterComponent {
  protected readonly groups = groups;
  protected readonly rules = rules;
  protected readonly hasTests = hasTests;
  protected readonly hasBoxes = hasBoxes;
}
const found = () => rules().map(({ fieldId, filterType, term }) => [fieldId, filterType, term]);

beforeEach(() => {
  rules.set([]);
  hasTests.set(false);
  hasBoxes.set(false);
});

it('searches for what is filled in, and for nothing else', async () => {
  hasBoxes.set(true);
  await openScreen('/', [{ path: '', component: FilterComponent }], {});
  expect(screen.queryByText('Picture')).toBeNull();
  await userEvent.type(screen.getByLabelText('Name'), ' {Backspace}');
  expect(found()).toEqual([]);
  await userEvent.click(screen.getByLabelText('Outside'));
  await userEvent.type(screen.getByLabelText('Day'), '2027-05-01');
  await userEvent.type(screen.getByLabelText('Name'), 'An');
  expect(found()).toEqual([
    [2, '=', '1'],
    [3, '=', new Date(2027, 4, 1).toISOString()],
    [1, '=', 'An'],
  ]);
  await userEvent.click(screen.getByLabelText('Outside'));
  await userEvent.clear(screen.getByLabelText('Name'));
  expect(found().map(([fieldId]) => fieldId)).toEqual([3]);
  await userEvent.type(screen.getByLabelText('Day'), ' or so');
  await userEvent.tab();
  expect(found()).toEqual([]);
});

it('tests each field in its own way', async () => {
  hasTests.set(true);
  await openScreen('/', [{ path: '', component: FilterComponent }], {});
  const on = (name: string) => screen.getByRole<HTMLInputElement>('switch', { name });
  const test = (name: string) => screen.getByRole<HTMLSelectElement>('combobox', { name });
  await userEvent.click(on('Picture'));
  expect([...test('Picture').options].map(({ text }) => text.trim())).toHaveLength(2);
  await userEvent.type(screen.getByRole('textbox', { name: 'Name' }), 'Ann');
  expect([on('Name').checked, on('Day').checked]).toEqual([true, false]);
  await userEvent.selectOptions(test('Name'), '!=<empty>');
  expect(screen.queryByRole('textbox', { name: 'Name' })).toBeNull();
  expect(found()).toEqual([
    [4, '=<empty>', ''],
    [1, '!=<empty>', 'Ann'],
  ]);
  await userEvent.click(on('Name'));
  expect(await screen.findByRole('textbox', { name: 'Name' })).toHaveProperty('value', '');
  expect(found()).toEqual([[4, '=<empty>', '']]);
});

it('keeps a rule whose field has been deleted until it is switched off', async () => {
  hasTests.set(true);
  rules.set([{ fieldId: 9, fieldType: 1, filterType: '=', term: 'x' }]);
  await openScreen('/', [{ path: '', component: FilterComponent }], {});
  await userEvent.click(screen.getByRole('switch', { name: 'Name' }));
  expect(found()).toEqual([
    [9, '=', 'x'],
    [1, '=', ''],
  ]);
  await userEvent.click(screen.getByRole('switch', { name: /has been deleted/ }));
  expect(found()).toEqual([[1, '=', '']]);
});
