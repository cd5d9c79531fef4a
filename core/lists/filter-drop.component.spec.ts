import { Component } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { SelectControlComponent } from '../forms/select-control.component';
import { openScreen } from '../testing/open-screen';
import { FilterDropComponent } from './filter-drop.component';

@Component({
  imports: [FilterDropComponent, SelectControlComponent],
  template: `<filter-drop text="Filter"><select-control [items]="[{ id: 1, text: 'Kitchen' }]" /></filter-drop>`,
})
class ListComponent {}

it('closes with Escape only once no list is open in it', async () => {
  await openScreen('/', [{ path: '', component: ListComponent }], {});
  const button = screen.getByTitle('Filter');
  await userEvent.click(button);
  await userEvent.click(screen.getByRole('combobox'));
  await screen.findByRole('option', { name: 'Kitchen' });
  await userEvent.keyboard('{Escape}');
  expect(screen.queryByRole('option')).toBeNull();
  expect(button.getAttribute('aria-expanded')).toBe('true');
  await userEvent.keyboard('{Escape}');
  expect(button.getAttribute('aria-expanded')).toBe('false');
});
