import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ContactRegister } from '@velko/records/contact';

/** The client of the registers that a shop may take its customers from: the shop's own API answers them too. */
@Injectable({ providedIn: 'root' })
export class EcommerceContactRegisterService {
  private readonly api = inject(ApiService).at('ecommerce');

  getContactRegisters(appletGuid: string): Promise<ContactRegister[]> {
    return this.api.get(address`api/contactRegisters/${appletGuid}`);
  }
}
