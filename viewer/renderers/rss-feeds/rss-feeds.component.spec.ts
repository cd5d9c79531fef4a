import { showWidget } from '../testing/show-widget';
import { RssFeedsComponent } from './rss-feeds.component';

afterEach(() => void vi.useRealTimers());

it('reads the chosen feed again at its own interval, and keeps it when that fails', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  let isDown = false;
  const answers = {
    'GET api/appletobjectrssfeeds/o1': () => {
      if (isDown) throw new Error('down');
      return [
        { name: 'a', refreshInterval: 5, channel: { items: [{ title: 'A' }] } },
        { name: 'b', refreshInterval: '60', channel: { items: [{ title: 'B' }] } },
      ];
    },
  };
  const inputs = { object: { appletObjectGuid: 'o1' } };
  const { element, fixture, requests } = await showWidget(RssFeedsComponent, inputs, answers);
  expect(element.textContent).toContain('A');
  for (const name of ['b', 'a', 'b']) {
    fixture.componentRef.setInput('rssFeedName', name);
    await fixture.whenStable();
  }
  expect(element.textContent).toContain('B');
  expect(requests).toHaveLength(1);
  isDown = true;
  vi.advanceTimersByTime(60_000);
  await fixture.whenStable();
  expect(requests).toHaveLength(2);
  expect(element.textContent).toContain('B');
  fixture.destroy();
  vi.advanceTimersByTime(600_000);
  expect(requests).toHaveLength(2);
});
