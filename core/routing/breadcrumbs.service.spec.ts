import { TestBed } from '@angular/core/testing';
import { BreadcrumbsService } from './breadcrumbs.service';

describe('breadcrumbs', () => {
  const start = () => TestBed.inject(BreadcrumbsService);
  const names = (service: BreadcrumbsService) => service.breadCrumbs().map(({ name }) => name);
  const fill = (service: BreadcrumbsService, count: number) =>
    Array.from({ length: count }, (_, level) => service.addBreadCrumb({ name: `${level}` }, level));
  beforeEach(() => sessionStorage.clear());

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
});
