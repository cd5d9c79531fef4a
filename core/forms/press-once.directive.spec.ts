import { Component, signal } from '@angular/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openScreen } from '../testing/open-screen';
import { PressOnceDirective } from './press-once.directive';

const count = signal(0);

@Component({
  imports: [PressOnceDirective],
  template: `<button pressOnce (click)="count.set(count() + 1)">Copy</button>`,
})
class CopyComponent {
  protected readonly count = count;
}

it('takes a double click, or a key that is held down, for one press', async () => {
  await openScreen('/', [{ path: '', component: CopyComponent }], {});
  const button = screen.getByRole('button');
  await userEvent.dblClick(button);
  expect(count()).toBe(1);
  await userEvent.keyboard('{Enter>5/}');
  expect(count()).toBe(2);
  await userEvent.click(button);
  expect(count()).toBe(3);
});
