import { Component, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { DateTimeControlComponent } from './date-time-control.component';
import { FormFieldComponent } from './form-field.component';
import { keepLength } from './keep-length';

@Component({
  imports: [DateTimeControlComponent, FormField, FormFieldComponent],
  template: `
    <form-field label="Start"><date-time-control [formField]="form.start" /></form-field>
    <form-field label="End"><date-time-control [formField]="form.end" /></form-field>
  `,
})
class TripComponent {
  protected readonly form = form(
    signal<Record<'start' | 'end', string | null>>({
      start: new Date('2027-01-01T10:00').toISOString(),
      end: new Date('2027-01-01T13:00').toISOString(),
    }),
  );
  constructor() {
    keepLength(
      () => this.form.start(),
      () => this.form.end(),
    );
  }
}

it.each([
  { typed: [['Start', '2027-01-03 09:00']], end: '2027-01-03 12:00' },
  { typed: [['Start', '']], end: '2027-01-01 13:00' },
  { typed: [['End', '2027-01-01 15:00'], ['Start', '2027-01-01 14:00']], end: '2027-01-01 15:00' }, // prettier-ignore
  { typed: [['End', '2027-01-01 15:00'], ['Start', '2027-01-02 14:00']], end: '2027-01-02 19:00' }, // prettier-ignore
  { typed: [['End', '2027-01-01 08:00'], ['Start', '2027-01-01 07:00']], end: '2027-01-01 08:00' }, // prettier-ignore
])('after $typed it ends $end', async ({ typed, end }) => {
  await openScreen('/', [{ path: '', component: TripComponent }], {});
  for (const [field = '', text = ''] of typed) {
    await userEvent.clear(screen.getByLabelText(field));
    if (text) await userEvent.type(screen.getByLabelText(field), text);
  }
  await userEvent.tab();
  await expect.poll(() => screen.getByLabelText<HTMLInputElement>('End').value).toBe(end);
});
