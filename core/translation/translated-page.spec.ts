import { Component, signal } from '@angular/core';
import { screen } from '@testing-library/dom';
import { openScreen } from '../testing/open-screen';
import { changeTranslatedTexts } from './translated-page';

const month = signal('Januari');

@Component({ template: '<h2>{{ month() }}</h2>' })
class MonthComponent {
  protected readonly month = month;

  constructor() {
    changeTranslatedTexts();
  }
}

test('a text that the browser has translated shows what it becomes', async () => {
  await openScreen('/', [{ path: '', component: MonthComponent }], {});
  const heading = screen.getByRole('heading');
  const text = heading.firstChild!;
  const translation = document.createElement('font');
  translation.textContent = 'January';
  heading.insertBefore(translation, text);
  text.remove();
  await Promise.resolve();

  month.set('Februari');
  await expect.poll(() => heading.textContent).toBe('Februari');
});
