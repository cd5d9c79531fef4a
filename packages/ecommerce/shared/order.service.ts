import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import type { Order, OrderItem } from '@velko/records/order';

const confirmed = (sendOrderConfirmation: boolean) => query({ sendOrderConfirmation: `${sendOrderConfirmation}` });

/** The client of a shop's orders and their lines. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  private readonly api = inject(ApiService).at('ecommerce');

  getOrders(shopGuid: string, includes?: string): Promise<Order[]> {
    return this.api.get(address`api/orders/${shopGuid}` + query({ includes }));
  }
  getOrder(orderGuid: string, includes?: string): Promise<Order> {
    return this.api.get(address`api/orders/details/${orderGuid}` + query({ includes }));
  }
  /** A full time refuses the whole order: see `MissingCapacity`. */
  postOrder(order: object, sendOrderConfirmation: boolean): Promise<Order> {
    return this.api.post('api/orders' + confirmed(sendOrderConfirmation), ownKeysInPascalCase(order));
  }
  putOrder({ orderGuid, ...order }: Pick<Order, 'orderGuid'>, sendOrderConfirmation: boolean): Promise<Order> {
    const path = address`api/orders/${orderGuid}` + confirmed(sendOrderConfirmation);
    return this.api.put(path, { ...ownKeysInPascalCase(order), orderGuid });
  }
  deleteOrder(orderGuid: string): Promise<void> {
    return this.api.delete(address`api/orders/${orderGuid}`);
  }
  /** Sends the customer's letter again, to the stored address. */
  sendOrderConfirmation(orderGuid: string): Promise<void> {
    return this.api.post(address`api/orders/sendorderconfirmation/${orderGuid}`, null);
  }

  getOrderItems(orderGuid: string, includes?: string): Promise<OrderItem[]> {
    return this.api.get(address`api/orderItems/${orderGuid}` + query({ includes }));
  }
  getOrderItem(orderItemGuid: string, includes?: string): Promise<OrderItem> {
    return this.api.get(address`api/orderItems/details/${orderItemGuid}` + query({ includes }));
  }
  postOrderItem(orderItem: object): Promise<OrderItem> {
    return this.api.post('api/orderItems', ownKeysInPascalCase(orderItem));
  }
  putOrderItem({ orderItemGuid, ...orderItem }: Pick<OrderItem, 'orderItemGuid'>): Promise<void> {
    return this.api.put(address`api/orderItems/${orderItemGuid}`, { ...ownKeysInPascalCase(orderItem), orderItemGuid });
  }
  deleteOrderItem(orderItemGuid: string): Promise<void> {
    return this.api.delete(address`api/orderItems/${orderItemGuid}`);
  }
}
