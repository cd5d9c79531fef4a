import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import type { Shop } from '@velko/records/shop';

/** The client of an applet's shops. */
@Injectable({ providedIn: 'root' })
export class ShopService {
  private readonly api = inject(ApiService).at('ecommerce');

  getShops(appletGuid: string, includes?: string): Promise<Shop[]> {
    return this.api.get(address`api/shops/${appletGuid}` + query({ includes }));
  }
  getShop(shopGuid: string, includes?: string): Promise<Shop> {
    return this.api.get(address`api/shops/details/${shopGuid}` + query({ includes }));
  }
  postShop(shop: object): Promise<Shop> {
    return this.api.post('api/shops', ownKeysInPascalCase(shop));
  }
  putShop({ shopGuid, ...shop }: Pick<Shop, 'shopGuid'>): Promise<void> {
    return this.api.put(address`api/shops/${shopGuid}`, { ...ownKeysInPascalCase(shop), shopGuid });
  }
  deleteShop(shopGuid: string): Promise<void> {
    return this.api.delete(address`api/shops/${shopGuid}`);
  }
}
