import { Component, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { Shop } from '@velko/records/shop';
import { ShopService } from '../shared/shop.service';

/** Reads the shop of the address once for all screens below it, which inject this component. */
@Component({
  selector: 'open-shop',
  imports: [LoadingStateComponent, RouterOutlet],
  template: `
    @if (shop.value()) {
      <router-outlet />
    } @else {
      <loading-state text="open-shop.component.html.Fetching shop" [of]="shop" />
    }
  `,
})
export class OpenShopComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(ShopService);

  /** From the address; "create" for a new shop. */
  readonly shopGuid = input.required<string>();
  readonly shop = opened(
    {
      url: () => this.area.url(),
      get: (guid) => this.service.get(guid),
      holds: ({ appletGuid }) => appletGuid === this.area.applet().appletGuid,
      missingText: 'open-shop.component.ts.There is no such shop',
    },
    this.shopGuid,
    (): Shop => ({
      shopId: 0,
      shopGuid: '',
      appletGuid: this.area.applet().appletGuid,
      name: '',
    }),
  );

  constructor() {
    breadCrumbs(() => {
      if (this.shop.isNew()) return [{ name: 'shop-detail.component.ts.New shop' }];
      const shop = this.shop.value();
      return shop ? [{ name: shop.name, url: `${this.shop.url()}/properties` }] : [];
    });
  }
}
