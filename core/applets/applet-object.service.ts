import { Injectable } from '@angular/core';
import type { AppletObject } from '@velko/records/applet-object';
import { query } from '../api/address';
import { RecordClient } from '../api/record-client';

/** The client of an applet's objects. */
@Injectable({ providedIn: 'root' })
export class AppletObjectService extends RecordClient<AppletObject, 'appletObjectGuid', null> {
  constructor() {
    super({ api: 'backend', path: 'api/appletobjects', guid: 'appletObjectGuid', write: (object) => object });
  }

  /** Copies one object, or without `appletObjectGuid` all objects of an applet. */
  copyObjects(from: {
    appletGuid?: string;
    appletObjectGuid?: string;
    destinationAppletGuid: string;
  }): Promise<unknown> {
    const { appletGuid = '', appletObjectGuid = '', destinationAppletGuid } = from;
    const values = { appletGuid, appletObjectGuid, destinationAppletGuid, removeTags: 'null' };
    return this.api.copy('api/appletobjects/copy' + query(values));
  }
}
