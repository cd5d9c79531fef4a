import { Component, signal } from '@angular/core';
import { form, FormField, max, min } from '@angular/forms/signals';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { FormFieldComponent } from './form-field.component';
import { NumberControlComponent } from './number-control.component';

const line = signal({ price: null as number | null, answer: '', latitude: null as number | null });

@Component({
  imports: [FormField, FormFieldComponent, NumberControlComponent],
  template: `
    <form-field label="Price" [field]="form.price"><number-control [formField]="form.price" /></form-field>
    <form-field label="Answer" [field]="form.answer"><number-control [formField]="form.answer" /></form-field>
    <number-control label="Latitude" [formField]="form.latitude" />
  `,
})
class LineComponent {
  protected readonly form = form(line, ({ price, latitude }) => {
    min(price, 0);
    max(price, 1000);
    max(latitude, 90);
  });
}

async function open(language: string): Promise<void> {
  line.set({ price: null, answer: '', latitude: null });
  document.documentElement.lang = language;
  await openScreen('/', [{ path: '', component: LineComponent }], {});
}
afterEach(() => void (document.documentElement.lang = ''));

it.each([
  ['sv', '199,50', 199.5],
  ['sv', '12.75', 12.75],
  ['sv', '1 000', 1000],
  ['en', '199,50', 199.5],
  ['en', '1,000', 1000],
  ['en', '0,125', 0.125],
  ['en', '-5', -5],
])('reads in %s "%s"', async (language, text, number) => {
  await open(language);
  await userEvent.type(screen.getByLabelText('Price'), text);
  await userEvent.type(screen.getByLabelText('Answer'), text);
  expect(line()).toMatchObject({ price: number, answer: `${number}` });
  expect(screen.getByLabelText<HTMLInputElement>('Price').value).toBe(text);
});

it('takes a comma for decimals where a thousand is too much', async () => {
  await open('en');
  await userEvent.type(screen.getByLabelText('Latitude'), '59,329');
  expect(line().latitude).toBe(59.329);
});

it('says what is no number, and goes up and down with the arrow keys, no further than its limit', async () => {
  await open('sv');
  const price = screen.getByLabelText<HTMLInputElement>('Price');
  await userEvent.type(price, 'abc');
  expect(await screen.findByText(/This value cannot be used/)).toBeTruthy();
  await userEvent.clear(price);
  await userEvent.type(price, '998,5{ArrowUp}');
  expect([line().price, price.value]).toEqual([999.5, '999,5']);
  const onChange = vi.fn();
  price.addEventListener('change', onChange);
  await userEvent.keyboard('{ArrowUp}{ArrowUp}{ArrowDown}');
  expect(line().price).toBe(999);
  expect(onChange).toHaveBeenCalledTimes(3); // as when the field is left
});

it("has a minus among a phone's keys where a number may go below zero", async () => {
  await open('sv');
  const keysOf = (name: string) => screen.getByLabelText(name).getAttribute('inputmode');
  expect([keysOf('Price'), keysOf('Answer')]).toEqual(['decimal', null]);
});
