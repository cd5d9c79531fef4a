import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient, type Written } from '@velko/core/api/record-client';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import type { Order } from '@velko/records/order';

const confirmed = (sendOrderConfirmation: boolean) => query({ sendOrderConfirmation: `${sendOrderConfirmation}` });

/** The client of a shop's orders. A save sends the customer no letter. */
@Injectable({ providedIn: 'root' })
export class OrderService extends RecordClient<Order, 'orderGuid'> {
  constructor() {
    super({ api: 'ecommerce', path: 'api/orders', guid: 'orderGuid', write: ownKeysInPascalCase });
  }

  /** A full time refuses the whole order: see `MissingCapacity`. */
  override post(order: object, sendOrderConfirmation = false): Promise<Order> {
    return this.api.post('api/orders' + confirmed(sendOrderConfirmation), this.write(order));
  }
  override put({ orderGuid, ...order }: Written<Order> & Pick<Order, 'orderGuid'>): Promise<Order> {
    const path = address`api/orders/${orderGuid}` + confirmed(false);
    return this.api.put(path, { ...this.write(order), orderGuid });
  }
  /** Sends the customer's letter again, to the stored address. */
  sendOrderConfirmation(orderGuid: string): Promise<void> {
    return this.api.post(address`api/orders/sendorderconfirmation/${orderGuid}`, null);
  }
}
