import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import type { Shop } from '@velko/records/shop';

/** The client of an applet's shops. */
@Injectable({ providedIn: 'root' })
export class ShopService extends RecordClient<Shop, 'shopGuid'> {
  constructor() {
    super({ api: 'ecommerce', path: 'api/shops', guid: 'shopGuid', write: ownKeysInPascalCase });
  }
}
