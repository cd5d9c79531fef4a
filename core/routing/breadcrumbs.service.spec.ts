import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterOutlet } from '@angular/router';
import { openScreen } from '../testing/open-screen';
import { breadCrumbs, BreadcrumbsService } from './breadcrumbs.service';

const shop = signal('Shop');
/** Unknown until it has been read. */
const article = signal<string | undefined>(undefined);

@Component({ imports: [RouterOutlet], template: '<router-outlet />' })
class ShopComponent {
  protected readonly trail = breadCrumbs(() => [{ name: shop(), url: '/shop' }]);
}
@Component({ selector: 'article-page', template: '' })
class ArticleComponent {
  protected readonly trail = breadCrumbs(() => (article() ? [{ name: 'Articles' }, { name: article()! }] : []));
}
@Component({ template: '' })
class ListComponent {}
const routes = [
  {
    path: 'shop',
    component: ShopComponent,
    children: [
      { path: '', component: ListComponent },
      { path: 'article', component: ArticleComponent },
    ],
  },
];

describe('breadcrumbs', () => {
  const start = () => TestBed.inject(BreadcrumbsService);
  const names = (service: BreadcrumbsService) => service.breadCrumbs().map(({ name }) => name);
  const fill = (service: BreadcrumbsService, count: number) =>
    Array.from({ length: count }, (_, level) => service.addBreadCrumb({ name: `${level}` }, level));

  it('ends the trail at a new crumb, or at the level that is named', () => {
    const service = start();
    fill(service, 7);
    service.addBreadCrumb({ name: 'x' }, 3, 5);
    expect(names(service)).toEqual(['0', '1', '2', 'x', '4', '5']);
    service.addBreadCrumb({ name: 'y' }, 1);
    expect(names(service)).toEqual(['0', 'y']);
    service.clearBreadCrumb(0);
    expect(names(service)).toEqual(['0']);
  });

  it('keeps the trail over a reload of the page, in the order of numbers', () => {
    const service = start();
    service.addBreadCrumb({ name: 'ten', url: '/ten' }, 10);
    service.addBreadCrumb({ name: 'two' }, 2, 10);
    TestBed.tick();
    TestBed.resetTestingModule();
    expect(start().breadCrumbs()).toEqual([{ name: 'two' }, { name: 'ten', url: '/ten' }]);
  });

  it('begins anew where nothing readable is stored', () => {
    sessionStorage.setItem('BreadCrumbs', '{broken');
    expect(start().breadCrumbs()).toEqual([]);
  });

  it('is what the open screens say, and remembers it while a reloaded page reads its records', async () => {
    const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);
    const shown = () => expect.poll(() => names(start()));
    article.set('Coffee');
    await openScreen('/shop/article', routes, {});
    await shown().toEqual(['Shop', 'Articles', 'Coffee']);
    shop.set('Harbour shop');
    await shown().toEqual(['Harbour shop', 'Articles', 'Coffee']);

    TestBed.resetTestingModule();
    article.set(undefined);
    await openScreen('/shop/article', routes, {});
    await shown().toEqual(['Harbour shop', 'Articles', 'Coffee']);
    article.set('Tea');
    await shown().toEqual(['Harbour shop', 'Articles', 'Tea']);
    article.set(undefined); // another one is being read
    await shown().toEqual(['Harbour shop']);
    article.set('Milk');
    await go('/shop');
    await shown().toEqual(['Harbour shop']);
  });
});
