import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import type { OrderItem } from '@velko/records/order';

/** The client of an order's lines. */
@Injectable({ providedIn: 'root' })
export class OrderItemService extends RecordClient<OrderItem, 'orderItemGuid'> {
  constructor() {
    super({ api: 'ecommerce', path: 'api/orderItems', guid: 'orderItemGuid', write: ownKeysInPascalCase });
  }
}
