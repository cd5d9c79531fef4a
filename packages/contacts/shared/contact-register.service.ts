import { Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { ContactRegister } from '@velko/records/contact';
import { inPascalCase } from '@velko/records/key-case';

/** The registers with their custom fields. */
export const WITH_FIELDS = 'Classifications,Classifications.FieldGroups,Classifications.FieldGroups.Fields';

/** The client of an applet's contact registers. */
@Injectable({ providedIn: 'root' })
export class ContactRegisterService extends RecordClient<ContactRegister, 'contactRegisterGuid'> {
  constructor() {
    super({ api: 'contacts', path: 'api/contactRegisters', guid: 'contactRegisterGuid', write });
  }

  /** The highest number that a contact has, and one more. */
  getNextContactNumber(contactRegisterGuid: string): Promise<number | string> {
    return this.api.get(address`api/contactRegisters/${contactRegisterGuid}/next`);
  }
}

/** The settings go as text, as they were read or newly written. Custom fields are stored by themselves. */
function write({ appletGuid, contactRegisterId, name, settings }: Partial<ContactRegister>): object {
  const text = typeof settings === 'object' && settings ? JSON.stringify(settings) : settings;
  return inPascalCase({ appletGuid, contactRegisterId, name, settings: text });
}
