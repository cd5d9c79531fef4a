import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { OpenShopComponent } from './open-shop.component';

const PROPERTIES = { path: 'properties', name: 'shop-detail.component.html.Properties', icon: 'fa-bars' };
const TABS: readonly Tab[] = [
  { path: 'articles', name: 'shop-detail.component.html.Articles', icon: 'fa-cube' },
  { path: 'orders', name: 'shop-detail.component.html.Orders', icon: 'fa-file-text-o' },
  { path: 'resources', name: 'shop-detail.component.html.Resources', icon: 'fa-database' },
  PROPERTIES,
];

/** One shop: what it sells, who has ordered, and how it is set up. */
@Component({
  selector: 'shop-detail',
  imports: [RouterOutlet, TabFrameComponent],
  template: ` <tab-frame [tabs]="tabs()" [url]="open.shop.url()" [active]="active()"><router-outlet /></tab-frame> `,
})
export class ShopDetailComponent {
  protected readonly open = inject(OpenShopComponent);
  protected readonly active = openSegment(this.open.shop.url);
  protected readonly tabs = computed(() => (this.open.shop.isNew() ? [PROPERTIES] : TABS));

  constructor() {
    breadCrumbs(() => (this.open.shop.isNew() ? [] : tabCrumb(TABS, this.active(), this.open.shop.url())));
  }
}
