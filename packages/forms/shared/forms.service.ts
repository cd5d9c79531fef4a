import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectForm } from '@velko/records/form';

const WITH_FIELDS = 'FieldGroups,FieldGroups.Fields';

/** The client of an applet's forms. They may have an address of their own; their entries are the backend's. */
@Injectable({ providedIn: 'root' })
export class FormsService extends RecordClient<AppletObjectForm, 'appletObjectFormGuid'> {
  constructor() {
    super({
      api: 'forms',
      path: 'api/appletobjectforms',
      guid: 'appletObjectFormGuid',
      putGuid: 'AppletObjectFormGuid',
    });
  }

  /** Those of a project alone when `systemTags` names one. */
  override getAll(appletGuid: string, includes?: string, systemTags?: string): Promise<AppletObjectForm[]> {
    return this.api.get(address`api/appletobjectforms/${appletGuid}` + query({ includes, systemTags }));
  }
  override get(formGuid: string, includes = WITH_FIELDS): Promise<AppletObjectForm> {
    return super.get(formGuid, includes);
  }
  /** The copy's name is the backend's choice. */
  copyForm({ appletObjectFormGuid }: AppletObjectForm): Promise<void> {
    return this.api.copy(address`api/appletobjectforms/copy/${appletObjectFormGuid}`);
  }
}
