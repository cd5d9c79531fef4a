import userEvent from '@testing-library/user-event';
import { showWidget } from '../testing/show-widget';
import { SearchComponent } from './search.component';

it.each([
  { before: 'a page', found: [{ appletObjectId: 1, name: 'Boats', url: 'boats' }], shown: 'Boats' },
  { before: 'nothing', found: [], shown: undefined },
])('a failed search after one that found $before shows $shown', async ({ found, shown }) => {
  const answer = vi.fn().mockReturnValueOnce(found).mockThrow(new Error('offline'));
  const { element, fixture } = await showWidget(
    SearchComponent,
    { applet: { url: 'cafe' } },
    { 'GET api/appletobjects/cafe': answer },
  );
  for (const key of ['boa', 't']) {
    await userEvent.type(element.querySelector('input')!, key);
    await fixture.whenStable();
  }
  expect(answer).toHaveBeenCalledTimes(2);
  expect(element.querySelector('.search-result')?.textContent.trim()).toBe(shown);
});
