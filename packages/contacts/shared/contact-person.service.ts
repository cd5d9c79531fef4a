import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ContactPerson } from '@velko/records/contact';
import { inPascalCase } from '@velko/records/key-case';

/** The client of the persons to talk to at a contact. */
@Injectable({ providedIn: 'root' })
export class ContactPersonService {
  private readonly api = inject(ApiService).at('contacts');

  getContactPersons(contactGuid: string): Promise<ContactPerson[]> {
    return this.api.get(address`api/contactPersons/${contactGuid}`);
  }
  getContactPerson(contactPersonGuid: string): Promise<ContactPerson> {
    return this.api.get(address`api/contactPersons/details/${contactPersonGuid}`);
  }
  postContactPerson(person: object): Promise<ContactPerson> {
    return this.api.post('api/contactPersons/', inPascalCase(person));
  }
  putContactPerson({ contactPersonGuid, ...person }: Pick<ContactPerson, 'contactPersonGuid'>): Promise<ContactPerson> {
    const body = { ...inPascalCase(person), contactPersonGuid };
    return this.api.put(address`api/contactPersons/${contactPersonGuid}`, body);
  }
  deleteContactPerson(contactPersonGuid: string): Promise<void> {
    return this.api.delete(address`api/contactPersons/${contactPersonGuid}`);
  }
}
