import { Component, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { AddressControlComponent } from './address-control.component';
import { externalAddress } from './external-address';
import { FormFieldComponent } from './form-field.component';

const address = signal('');

@Component({
  imports: [AddressControlComponent, FormField, FormFieldComponent],
  template: `<form-field label="Address" [field]="form"><address-control [formField]="form" /></form-field>`,
})
class AddressComponent {
  protected readonly form = form(address, externalAddress);
}
const field = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Address' });
const protocol = () => screen.getByRole<HTMLSelectElement>('combobox');

it.each([
  { stored: '', typed: 'x.se/a/', value: 'https://x.se/a/' },
  { stored: 'http://old.se', typed: 'x.se', value: 'http://x.se' },
  { stored: 'http://old.se', typed: ' HTTPS://x.se/?a=b#c ', value: 'HTTPS://x.se/?a=b#c' },
  { stored: 'https://old.se', typed: 'mailto:maj@x.se', value: 'mailto:maj@x.se' },
  { stored: 'https://old.se', typed: 'maj@x.se', value: 'mailto:maj@x.se' },
  { stored: 'mailto:maj@x.se', typed: 'x.se', value: 'https://x.se' },
  { stored: 'https://old.se', typed: 'ftp://', value: '', error: 'Required field' },
  { stored: 'https://old.se', typed: 'x se', value: 'https://x se', error: 'Invalid url' },
  { stored: 'https://old.se', typed: 'x.se/a b', value: 'https://x.se/a b', error: 'Invalid url' },
  { stored: 'https://old.se', typed: `${'a'.repeat(60)}.${'b-'.repeat(5000)}c/`, error: undefined },
])('makes of "$typed", typed over "$stored", "$value"', async ({ stored, typed, value, error }) => {
  address.set(stored);
  await openScreen('/', [{ path: '', component: AddressComponent }], {});
  await userEvent.clear(field());
  await userEvent.click(field());
  await userEvent.paste(typed);
  if (value !== undefined) expect(address()).toBe(value);
  if (error) await screen.findByText(new RegExp(error));
  else expect(document.querySelector('.field-error')).toBeNull();
});

it('shows the stored protocol, and changes it by itself', async () => {
  address.set('ftp://x.se');
  await openScreen('/', [{ path: '', component: AddressComponent }], {});
  expect([protocol().value, field().value]).toEqual(['ftp://', 'x.se']);
  await userEvent.selectOptions(protocol(), 'https://');
  expect(address()).toBe('https://x.se');
});
