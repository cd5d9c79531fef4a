import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ContactPerson } from '@velko/records/contact';

/** The client of the persons to talk to at a contact. */
@Injectable({ providedIn: 'root' })
export class ContactPersonService extends RecordClient<ContactPerson, 'contactPersonGuid'> {
  constructor() {
    super({ api: 'contacts', path: 'api/contactPersons', postPath: 'api/contactPersons/', guid: 'contactPersonGuid' });
  }
}
