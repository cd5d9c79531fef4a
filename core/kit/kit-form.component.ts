import { JsonPipe } from '@angular/common';
import { Component, inject, input, linkedSignal } from '@angular/core';
import { disabled, form, FormField, FormRoot, submit } from '@angular/forms/signals';
import { CheckControlComponent } from '../forms/check-control.component';
import { ColorControlComponent } from '../forms/color-control.component';
import { DateControlComponent } from '../forms/date-control.component';
import { DateTimeControlComponent } from '../forms/date-time-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { IconPickerComponent } from '../forms/icon-picker.component';
import { required } from '../forms/required';
import { SelectControlComponent } from '../forms/select-control.component';
import { ENVIRONMENT } from '../environment/environment';

const EMPTY = {
  Name: '',
  Description: '',
  Country: null as string | null,
  Guests: [] as string[],
  Tags: [] as string[],
  Icon: null as string | null,
  Day: null as string | null,
  Moment: null as string | null,
  Color: '',
  IsTemplate: false,
};
const FILLED: typeof EMPTY = {
  Name: 'Midsummer at the harbour',
  Description: 'Herring, new potatoes and strawberries on the jetty, whatever the weather does.',
  Country: 'se',
  Guests: ['astrid', 'omar'],
  Tags: ['summer', 'music'],
  Icon: 'fa-sun-o',
  Day: '2027-06-24T22:00:00Z',
  Moment: '2027-06-25T13:30:00Z',
  Color: '#e2583a',
  IsTemplate: true,
};

/** All controls over one record, in one of their states; beside them what the record gets. */
@Component({
  selector: 'kit-form',
  imports: [
    CheckControlComponent,
    ColorControlComponent,
    DateControlComponent,
    DateTimeControlComponent,
    FormField,
    FormFieldComponent,
    FormRoot,
    IconPickerComponent,
    JsonPipe,
    SelectControlComponent,
  ],
  templateUrl: './kit-form.component.html',
  styleUrl: './kit-form.component.css',
})
export class KitFormComponent {
  private readonly pictures = `${inject(ENVIRONMENT).apiEndpoint}pictures/`;
  readonly state = input.required<'Filled' | 'Empty' | 'Invalid' | 'Disabled'>();

  protected readonly record = linkedSignal(() =>
    structuredClone(this.state() === 'Filled' || this.state() === 'Disabled' ? FILLED : EMPTY),
  );
  protected readonly form = form(
    this.record,
    (event) => {
      required(event.Name);
      required(event.Description, { message: 'Say a few words about it' });
      required(event.Country);
      required(event.Icon);
      required(event.Day);
      required(event.Moment);
      required(event.Color);
      disabled(event, { when: () => this.state() === 'Disabled' });
    },
    { submission: { action: async () => undefined } },
  );
  protected readonly countries = [
    { id: 'se', text: 'Sverige', picture: 'assets/flags/se.svg' },
    { id: 'dk', text: 'Danmark', picture: 'assets/flags/dk.svg' },
    { id: 'fi', text: 'Suomi <b>Finland</b>', picture: 'assets/flags/fi.svg' },
  ];
  protected readonly people = ['astrid', 'elias', 'maj', 'omar'].map((id) => ({
    id,
    text: id[0]!.toUpperCase() + id.slice(1),
    picture: `${this.pictures}person-${id}.svg`,
  }));
  protected readonly tags = ['summer', 'music', 'food', 'children'].map((id) => ({ id, text: id }));

  constructor() {
    queueMicrotask(() => this.state() === 'Invalid' && void submit(this.form));
  }
}
