import { TestBed } from '@angular/core/testing';
import { standInApi } from '../testing/stand-in-api';
import { type FeedItem, FeedItemComponent } from './feed-item.component';

it('shows what a feed tells as text, and leaves out what it nests', async () => {
  standInApi({});
  const fixture = TestBed.createComponent(FeedItemComponent);
  const item = { title: 1984, link: { '@href': 'https://example.com' }, author: ['A'], description: '<b>Read</b> it' };
  fixture.componentRef.setInput('item', item as unknown as FeedItem);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent.trim()).toBe('1984Read it');
});
