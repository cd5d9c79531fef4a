import { Component, signal } from '@angular/core';
import { disabled, form, FormField, FormRoot } from '@angular/forms/signals';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { CheckControlComponent } from './check-control.component';
import { ColorControlComponent } from './color-control.component';
import { DateControlComponent } from './date-control.component';
import { DateTimeControlComponent } from './date-time-control.component';
import { FormFieldComponent } from './form-field.component';
import { required } from './required';
import { SelectControlComponent } from './select-control.component';

const isLocked = signal(false);
const event = signal({
  Name: '',
  Country: null as string | null,
  Tags: ['summer'],
  Day: '2027-04-29T22:00:00Z',
  Start: '2027-04-30T06:15:27.123Z',
  Color: '#E99619',
  IsTemplate: false,
});

@Component({
  imports: [
    CheckControlComponent,
    ColorControlComponent,
    DateControlComponent,
    DateTimeControlComponent,
    FormField,
    FormFieldComponent,
    FormRoot,
    SelectControlComponent,
  ],
  template: `
    <form [formRoot]="form">
      <form-field label="Name" hint="As it is called" [field]="form.Name"><input [formField]="form.Name" /></form-field>
      <form-field label="Country" [field]="form.Country">
        <select-control [isClearable]="true" [items]="countries" [formField]="form.Country" />
      </form-field>
      <form-field label="Tags" [field]="form.Tags">
        <select-control [isMultiple]="true" [canAdd]="true" [items]="[]" [formField]="form.Tags" />
      </form-field>
      <form-field label="Day" [field]="form.Day"><date-control [formField]="form.Day" /></form-field>
      <form-field label="Start" [field]="form.Start"><date-time-control [formField]="form.Start" /></form-field>
      <form-field label="Color" [field]="form.Color"><color-control [formField]="form.Color" /></form-field>
      <check-control text="Use as template" [formField]="form.IsTemplate" />
      <button>Save</button>
    </form>
  `,
})
class EventComponent {
  protected readonly form = form(
    event,
    (path) => {
      required(path.Name);
      required(path.Country, { message: 'Choose a country' });
      disabled(path, { when: isLocked });
    },
    { submission: { action: async () => undefined } },
  );
  protected readonly countries = [
    { id: 'se', text: 'Sverige' },
    { id: 'fi', text: 'Suomi <b>Finland</b>' },
  ];
}

describe('a form', () => {
  const before = structuredClone(event());
  const isKept = (key: string, value: unknown) => JSON.stringify(value) === JSON.stringify(before[key as 'Name']);
  const change = () => Object.entries(event()).filter(([key, value]) => !isKept(key, value));
  const replace = async (label: string, text: string) => {
    const field = screen.getByLabelText<HTMLInputElement>(label);
    await userEvent.type(field, text, { initialSelectionStart: 0, initialSelectionEnd: field.value.length });
  };
  const type = async (label: string, text: string) => {
    await replace(label, text);
    await userEvent.tab();
  };

  beforeEach(async () => {
    vi.stubEnv('TZ', 'Europe/Stockholm');
    event.set(structuredClone(before));
    isLocked.set(false);
    await openScreen('/', [{ path: '', component: EventComponent }], {});
  });
  afterEach(() => void vi.unstubAllEnvs());

  it('says what is wrong only after a change or a try to save', async () => {
    const name = screen.getByLabelText('Name');
    await userEvent.click(screen.getByText('Name'));
    expect(document.activeElement).toBe(name);
    await userEvent.tab();
    expect(screen.queryByText(/Required field/)).toBeNull();
    expect(screen.getByRole('textbox', { name: 'Name', description: 'As it is called' })).toBe(name);

    await userEvent.click(screen.getByRole('button', { name: 'Save' }));
    expect(await screen.findByText('Choose a country')).toBeTruthy();
    expect(name.getAttribute('aria-invalid')).toBe('true');
    await userEvent.type(name, '  ');
    expect(screen.getByText(/Required field/)).toBeTruthy();
    await userEvent.type(name, 'Midsummer');
    expect(screen.queryByText(/Required field/)).toBeNull();
    expect(name.getAttribute('aria-invalid')).toBe('false');
  });

  it('chooses from a list whose texts are texts, and takes new tags', async () => {
    await userEvent.click(screen.getByLabelText('Country'));
    await userEvent.click(await screen.findByRole('option', { name: 'Suomi <b>Finland</b>' }));
    await userEvent.type(screen.getByLabelText('Tags'), ' music {Enter}');
    expect(change()).toEqual([
      ['Country', 'fi'],
      ['Tags', ['summer', 'music']],
    ]);
    await userEvent.click(screen.getByRole('button', { name: /Remove summer/ }));
    expect(event().Tags).toEqual(['music']);
  });

  it('counts a tag while it is typed, and takes it back with Escape', async () => {
    const tags = screen.getByLabelText('Tags');
    await userEvent.type(tags, 'winter{Enter}spring{Enter}autu');
    expect(event().Tags).toEqual(['summer', 'winter', 'spring', 'autu']);
    expect(screen.queryByRole('button', { name: /Remove autu/ })).toBeNull();
    await userEvent.keyboard('{Escape}');
    expect(event().Tags).toEqual(['summer', 'winter', 'spring']);
  });

  it('leaves moments alone that nobody changes', async () => {
    expect(screen.getByLabelText<HTMLInputElement>('Day').value).toBe('2027-04-30');
    expect(screen.getByLabelText<HTMLInputElement>('Start').value).toBe('2027-04-30 08:15');
    await type('Start', '2027-04-30 08:15');
    await type('Color', '#E99619');
    expect(change()).toEqual([]);
  });

  it.each([
    { label: 'Day', text: '2027-5-1', key: 'Day', value: '2027-04-30T22:00:00.000Z', shown: '2027-05-01' },
    {
      label: 'Start',
      text: '2027-05-01 9',
      key: 'Start',
      value: '2027-05-01T07:00:00.000Z',
      shown: '2027-05-01 09:00',
    },
    { label: 'Start', text: ' ', key: 'Start', value: null, shown: '' },
    { label: 'Color', text: '0af', key: 'Color', value: '#00aaff', shown: '#00aaff' },
    { label: 'Color', text: ' ', key: 'Color', value: '', shown: '' },
  ])('reads "$text" in $label', async ({ label, text, key, value, shown }) => {
    await type(label, text);
    expect(change()).toEqual([[key, value]]);
    expect(screen.getByLabelText<HTMLInputElement>(label).value).toBe(shown);
  });

  it('counts a whole date before its field is left', async () => {
    await replace('Day', '2027-05-0');
    expect(change()).toEqual([]);
    await userEvent.type(screen.getByLabelText('Day'), '1');
    expect(change()).toEqual([['Day', '2027-04-30T22:00:00.000Z']]);
  });

  it('counts an emptied field before it is left', async () => {
    for (const label of ['Day', 'Start', 'Color']) await userEvent.clear(screen.getByLabelText(label));
    expect(change()).toEqual([
      ['Day', null],
      ['Start', null],
      ['Color', ''],
    ]);
  });

  it.each([
    { label: 'Day', text: '31 April', error: /Write the date as YYYY-MM-DD/ },
    { label: 'Start', text: '2027-04-31 08:00', error: /Write date and time/ },
    { label: 'Color', text: 'reddish', error: /Write the color as #RRGGBB/ },
  ])('keeps the value when "$text" is written in $label, and says so', async ({ label, text, error }) => {
    await type(label, text);
    expect(await screen.findByText(error)).toBeTruthy();
    expect(change()).toEqual([]);
  });

  it('picks a day and a time from the calendar', async () => {
    await userEvent.click(screen.getAllByTitle(/Show calendar/)[1]!);
    await userEvent.click(await screen.findByText('12'));
    const time = screen.getByLabelText(/Time/);
    await userEvent.clear(time);
    await userEvent.type(time, '7:45{Enter}');
    expect(change()).toEqual([['Start', '2027-04-12T05:45:00.000Z']]);
    expect(screen.queryByLabelText(/Time/)).toBeNull();
  });

  it('can be locked as a whole', async () => {
    isLocked.set(true);
    const fields = ['Name', 'Country', 'Tags', 'Day', 'Start', 'Color', 'Use as template'];
    const open = () => fields.filter((label) => !screen.getByLabelText<HTMLInputElement>(label).disabled);
    await waitFor(() => expect(open()).toEqual([]));
  });
});
