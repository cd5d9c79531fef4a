import { Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { ContactCouponConsumption } from '@velko/records/coupon';

type Guid = 'contactCouponConsumptionGuid';

/** The client of the uses of a coupon that a contact holds. */
@Injectable({ providedIn: 'root' })
export class ContactCouponConsumptionService extends RecordClient<ContactCouponConsumption, Guid> {
  constructor() {
    super({ api: 'contacts', path: 'api/contactCouponConsumptions', guid: 'contactCouponConsumptionGuid' });
  }

  /** The API spells this path in small letters. */
  override delete({ contactCouponConsumptionGuid }: Pick<ContactCouponConsumption, Guid>): Promise<void> {
    return this.api.delete(address`api/contactcouponconsumptions/${contactCouponConsumptionGuid}`);
  }
}
