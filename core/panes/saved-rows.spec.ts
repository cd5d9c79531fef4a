import { Component, inject, signal } from '@angular/core';
import { applyEach, FormField } from '@angular/forms/signals';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { address } from '../api/address';
import { ApiService } from '../api/api.service';
import { required } from '../forms/required';
import { openScreen } from '../testing/open-screen';
import { SavePaneComponent } from './save-pane.component';
import { newRow, savedRows } from './saved-rows';

interface Field {
  readonly formFieldId: number;
  readonly formFieldGuid: string;
  readonly name: string;
}
const stored = signal<readonly Field[]>([]);
/** What somebody else has made of the stored rows since they were read. */
let others = (fields: readonly Field[]): readonly Field[] => fields;
const form = signal('f1');

@Component({
  imports: [FormField, SavePaneComponent],
  template: `
    <save-pane [saving]="fields">
      @for (field of fields.fields; track field) {
        <input aria-label="Name" [formField]="field.name" />
        <button type="button" (click)="onRemove(field().value())">Remove {{ field.name().value() }}</button>
      }
      <button type="button" (click)="onAdd()">Add</button>
    </save-pane>
  `,
})
class FieldsComponent {
  private readonly api = inject(ApiService);
  protected readonly fields = savedRows<'formField', Field>({
    kind: 'formField',
    record: form,
    stored,
    rules: (fields) => applyEach(fields, (field) => required(field.name)),
    add: (field) => this.api.post('api/fields', field),
    change: (field) => this.api.put(address`api/fields/${field.formFieldGuid}`, field),
    remove: (field) => this.api.delete(address`api/fields/${field.formFieldGuid}`),
    read: () => this.api.get('api/fields'),
    success: 'Saved',
  });
  protected onAdd(): void {
    this.fields.rows.update((fields) => [...fields, { ...newRow('formField'), name: 'New' }]);
  }
  protected onRemove(field: Field): void {
    this.fields.rows.update((fields) => fields.filter((each) => each !== field));
  }
}

const button = (name: RegExp) => screen.getByRole<HTMLButtonElement>('button', { name });
const press = (name: RegExp) => userEvent.click(button(name));
const names = () => screen.getAllByLabelText<HTMLInputElement>('Name').map(({ value }) => value);
const type = (index: number, text: string) => userEvent.type(screen.getAllByLabelText('Name')[index]!, text);
const settled = () => expect.poll(() => button(/Save/).querySelector('.fa-spinner')).toBeNull();

/** Services that keep what is sent, and give new rows ids of their own. Those named in `refused` fail. */
async function open({ areAnswersLost = false } = {}) {
  const refused = new Set<string>();
  const sent: string[] = [];
  const made: Field[] = [];
  const bodies: Field[] = [];
  others = (fields) => fields;
  const answer = (request: string, body?: string) => {
    sent.push(request);
    if (body) bodies.push(JSON.parse(body) as Field);
    const field = { ...(JSON.parse(body || '{}') as Field), formFieldId: 9 };
    if (request === 'add' && (areAnswersLost || !refused.has(request))) made.push(field);
    if (refused.has(request)) throw new Error(`${request} failed`);
    return areAnswersLost ? field : { ...field, formFieldGuid: 'own' };
  };
  form.set('f1');
  stored.set(['a', 'b', 'c'].map((guid, index) => ({ formFieldId: index + 1, formFieldGuid: guid, name: guid })));
  await openScreen('/', [{ path: '', component: FieldsComponent }], {
    'GET api/fields': () => [...others(stored()), ...made],
    'POST api/fields': (body) => answer('add', body),
    'PUT api/fields/a': (body) => answer('change a', body),
    'PUT api/fields/own': (body) => answer('change own', body),
    'PUT api/fields/new2': (body) => answer('change new2', body),
    'DELETE api/fields/b': () => answer('remove b'),
  });
  return { sent, refused, made, bodies };
}

it('sends one request for each row that is no longer as it is stored, and again only those that failed', async () => {
  const { sent, refused } = await open();
  expect(button(/Save/).disabled).toBe(true);
  await type(0, '2');
  await press(/Remove b/);
  await press(/Add/);
  refused.add('change a');
  await press(/Save/);
  await screen.findByText('change a failed');
  await settled();
  expect(screen.queryByText('Saved')).toBeNull();
  expect(sent.splice(0).toSorted()).toEqual(['add', 'change a', 'remove b']);

  refused.clear();
  await type(2, 'er'); // the new row is stored under the ids of its answer
  await press(/Save/);
  await screen.findByText('Saved');
  expect(sent.toSorted()).toEqual(['change a', 'change own']);
  expect(names()).toEqual(['a2', 'c', 'Newer']);
  await expect.poll(() => button(/Save/).disabled).toBe(true);
});

it('makes nothing twice whose answer was lost, and takes for deleted what is gone', async () => {
  vi.spyOn(crypto, 'randomUUID')
    .mockReturnValueOnce('new1' as never)
    .mockReturnValueOnce('new2' as never);
  const { sent, refused, made } = await open({ areAnswersLost: true });
  await press(/Add/);
  await press(/Add/);
  await press(/Remove c/); // the services answer 404
  refused.add('add');
  await press(/Save/);
  await screen.findByText('add failed');
  await settled();
  expect(made).toHaveLength(2);
  await userEvent.click(screen.getAllByRole('button', { name: 'Remove New' })[0]!);
  await press(/Save/);
  await screen.findByText('Saved');
  expect(sent).toEqual(['add', 'add', 'change new2']);
});

it('stores a change in the row as others have left it', async () => {
  const { bodies } = await open();
  await type(0, '2');
  others = (fields) => fields.map((field) => ({ ...field, note: 'Of others' }));
  await press(/Save/);
  await screen.findByText('Saved');
  expect(bodies).toMatchObject([{ formFieldGuid: 'a', name: 'a2', note: 'Of others' }]);
});

it('keeps what the member has changed when the rows are read again, and nothing of it for another parent', async () => {
  const { sent } = await open();
  await type(0, '2');
  await press(/Remove b/);
  await press(/Add/);
  stored.update((fields) => [
    ...fields.map((field) => ({ ...field, name: `${field.name} of others` })),
    { formFieldId: 4, formFieldGuid: 'd', name: 'd' },
  ]);
  await expect.poll(names).toEqual(['a2', 'c of others', 'd', 'New']);
  await press(/Save/);
  await screen.findByText('Saved');
  expect(sent.toSorted()).toEqual(['add', 'change a', 'remove b']);

  await type(0, '3');
  form.set('f2');
  stored.set([{ formFieldId: 7, formFieldGuid: 'z', name: 'z' }]);
  await expect.poll(names).toEqual(['z']);
});

it('is not kept from saving one row by what is wrong with another that was stored so', async () => {
  stored.set([
    { formFieldId: 1, formFieldGuid: 'g1', name: '' },
    { formFieldId: 2, formFieldGuid: 'g2', name: 'Size' },
  ]);
  await openScreen('/', [{ path: '', component: FieldsComponent }], {
    'GET api/fields': () => stored(),
    'PUT api/fields/g2': () => null,
  });
  await type(1, 's');
  await press(/Save/);
  await screen.findByText('Saved');
});
