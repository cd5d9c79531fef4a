import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { Contact } from '@velko/records/contact';
import type { FilterRule } from '@velko/records/field-filter';
import { writeRules } from '@velko/records/field-records';

/** With what each contact has in the custom fields. */
export const WITH_VALUES = 'ClassificationContent,ClassificationContent.Values';

export interface ContactsQuery {
  readonly search?: string;
  /** On the custom fields. */
  readonly rules?: readonly FilterRule[];
  readonly pageSize?: number;
  /** Counted from 1. */
  readonly page?: number;
  readonly showOnlyActive?: boolean;
  /** "Name", "LastName desc", or several joined by ",". */
  readonly sort?: string;
}
interface ContactsPage {
  readonly contacts: Contact[];
  readonly totalItems: number;
}
interface Position {
  readonly latitude: number;
  readonly longitude: number;
}
/** What all lists of contacts ask for. */
export function contactsQuery({ search = '', rules = [], pageSize = 50, page = 1 }: ContactsQuery) {
  const filter = writeRules('classification', rules);
  return {
    searchTerm: search,
    filter: filter ? JSON.stringify(filter) : '',
    numberOfItemsPerPage: pageSize,
    currentPage: page,
  };
}

/** The client of a register's contacts. They are read page by page: `getContacts`. */
@Injectable({ providedIn: 'root' })
export class ContactService extends RecordClient<Contact, 'contactGuid'> {
  constructor() {
    super({ api: 'contacts', path: 'api/contacts', guid: 'contactGuid' });
  }

  getContacts(contactRegisterGuid: string, asked: ContactsQuery): Promise<ContactsPage> {
    const { showOnlyActive = false, sort = 'null' } = asked;
    const values = { includes: WITH_VALUES, ...contactsQuery(asked), showOnlyActive: `${showOnlyActive}`, sort };
    return this.api.get(address`api/contacts/${contactRegisterGuid}` + query(values));
  }
  /** Those of the signed-in person. */
  getContactsForUser(contactRegisterGuid: string, asked: ContactsQuery): Promise<ContactsPage> {
    const values = { includes: WITH_VALUES, ...contactsQuery(asked), sort: asked.sort ?? 'null' };
    return this.api.get(address`api/contacts/user/${contactRegisterGuid}` + query(values));
  }
  getContactsWithoutCoupon(
    contactRegisterGuid: string,
    couponGuid: string,
    asked: ContactsQuery,
  ): Promise<ContactsPage> {
    return this.api.get(address`api/contacts/${contactRegisterGuid}` + query({ couponGuid, ...contactsQuery(asked) }));
  }
  /** Where an address lies, as it is typed. */
  getCoordinates(contactRegisterGuid: string, street: string, city: string, country: string): Promise<Position> {
    const values = { address: street, city, country };
    return this.api.get(address`api/contacts/coordinates/address/${contactRegisterGuid}` + query(values));
  }
}
