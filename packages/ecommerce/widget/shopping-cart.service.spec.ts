import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { standInApi } from '@velko/core/testing/stand-in-api';
import type { BookedSlot } from '@velko/records/booking';
import type { Article } from '@velko/records/shop';
import { ShoppingCartService } from './shopping-cart.service';

const shop = { shopId: 7 };
const mug = { articleId: 1, articleGuid: 'm', shopId: 7, name: 'Mug', price: 149, articleType: 1 } as Article;
const kayak = { ...mug, articleId: 2, name: 'Kayak', price: 290, articleType: 2 } as Article;
const connected = (...resourceIds: number[]) =>
  resourceIds.map((resourceId) => ({ resourceId, resource: { name: `Kayak ${resourceId}` } }) as never);
const slot = { resourceSlotId: 0, resourceId: 5, startDate: '2027-05-02T10:00:00Z' } as BookedSlot;

describe('a cart', () => {
  let cart: ShoppingCartService;
  const lines = () => cart.getArticles(shop).map(({ name, quantity }) => `${quantity} ${name}`);
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    standInApi({});
    cart = TestBed.inject(ShoppingCartService);
  });

  it('has one line for goods, and one for each booking', () => {
    cart.addArticle(shop, mug, { quantity: 2 });
    cart.addArticle(shop, kayak, { resourceSlot: slot });
    // From its page, which may show a line of the cart.
    cart.addArticle(shop, cart.getArticles(shop)[1]!, { resourceSlot: slot });
    cart.addArticle(shop, cart.getArticles(shop)[0]!, { quantity: 3 });
    expect(lines()).toEqual(['5 Mug', '1 Kayak', '1 Kayak']);
    cart.removeArticle(shop, cart.getArticles(shop)[2]!);
    expect(lines()).toEqual(['5 Mug', '1 Kayak']);
    expect(cart.getArticles({ shopId: 8 })).toEqual([]);
  });

  it.each([
    ['what is still there, at its price of today', [{ ...mug, price: 99 }, kayak], ['2 Mug', '1 Kayak']],
    ['no article that is gone', [kayak], ['1 Kayak']],
    [
      'a booking while its resource belongs to the article',
      [mug, { ...kayak, articleResources: connected(4, 5) }],
      ['2 Mug', '1 Kayak'],
    ],
    ['no other booking', [{ ...kayak, articleResources: connected(4) }, mug], ['2 Mug']],
  ])('keeps %s', (_, articles, left) => {
    cart.addArticle(shop, kayak, { resourceSlot: slot });
    cart.addArticle(shop, mug, { quantity: 2 });
    cart.checkArticles(shop, articles);
    expect(lines().toSorted().toReversed()).toEqual(left.toSorted().toReversed());
    const prices = cart.getArticles(shop).map(({ articleId, price }) => [articleId, price]);
    for (const [id, price] of prices) expect(articles.find(({ articleId }) => articleId === id)?.price).toBe(price);
  });

  it('begins anew after a stored value that cannot be read', () => {
    for (const stored of ['{', '{"a":1}', 'null']) {
      localStorage.setItem('ShoppingCart_7', stored);
      expect(lines()).toEqual([]);
    }
  });
});
