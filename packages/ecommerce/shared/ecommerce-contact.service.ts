import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { Contact } from '@velko/records/contact';

const WITH_VALUES = 'ClassificationContent,ClassificationContent.Values,ClassificationContent.Values.Field';

/** The client of a shop's customers: its own API answers contacts too. */
@Injectable({ providedIn: 'root' })
export class EcommerceContactService {
  private readonly api = inject(ApiService).at('ecommerce');

  /** The first 25 by name that a typed text finds. */
  getContacts(contactRegisterGuid: string, searchTerm: string): Promise<{ contacts: Contact[] }> {
    const page = { numberOfItemsPerPage: 25, currentPage: 1, showOnlyActive: 'false', sort: 'Name' };
    const values = { includes: WITH_VALUES, searchTerm, filter: '', ...page };
    return this.api.get(address`api/contacts/${contactRegisterGuid}` + query(values));
  }
  /** Those of the signed-in person. */
  getContactsForUser(contactRegisterGuid: string): Promise<Contact[]> {
    return this.api.get(address`api/contacts/user/${contactRegisterGuid}`);
  }
  getContact(contactGuid: string): Promise<Contact> {
    return this.api.get(address`api/contacts/details/${contactGuid}`);
  }
}
