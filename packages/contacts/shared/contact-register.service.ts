import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ContactRegister } from '@velko/records/contact';
import { inPascalCase } from '@velko/records/key-case';

/** The registers with their own fields. */
export const WITH_FIELDS = 'Classifications,Classifications.FieldGroups,Classifications.FieldGroups.Fields';

/** The client of an applet's contact registers. */
@Injectable({ providedIn: 'root' })
export class ContactRegisterService {
  private readonly api = inject(ApiService).at('contacts');

  getContactRegisters(appletGuid: string, includes?: string): Promise<ContactRegister[]> {
    return this.api.get(address`api/contactRegisters/${appletGuid}` + query({ includes }));
  }
  getContactRegister(contactRegisterGuid: string, includes?: string): Promise<ContactRegister> {
    return this.api.get(address`api/contactRegisters/details/${contactRegisterGuid}` + query({ includes }));
  }
  postContactRegister(register: Pick<ContactRegister, 'appletGuid' | 'name'>): Promise<ContactRegister> {
    const { appletGuid, name } = register;
    return this.api.post('api/contactRegisters', inPascalCase({ appletGuid, contactRegisterId: 0, name }));
  }
  /** The settings go as text, as they were read or newly written. */
  putContactRegister(register: ContactRegister): Promise<ContactRegister> {
    const { appletGuid, contactRegisterId, contactRegisterGuid, name, settings } = register;
    const body = inPascalCase({ appletGuid, contactRegisterId, name });
    const text = typeof settings === 'object' && settings ? JSON.stringify(settings) : settings;
    return this.api.put(address`api/contactRegisters/${contactRegisterGuid}`, {
      ...body,
      Settings: text,
      contactRegisterGuid,
    });
  }
  deleteContactRegister(contactRegisterGuid: string): Promise<void> {
    return this.api.delete(address`api/contactRegisters/${contactRegisterGuid}`);
  }
  /** The highest number that a contact has, and one more. */
  getNextContactNumber(contactRegisterGuid: string): Promise<number | string> {
    return this.api.get(address`api/contactRegisters/${contactRegisterGuid}/next`);
  }
}
