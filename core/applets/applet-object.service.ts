import { inject, Injectable } from '@angular/core';
import type { AppletObject } from '@velko/records/applet-object';
import { address, query } from '../api/address';
import { ApiService } from '../api/api.service';

/** The client of an applet's objects. */
@Injectable({ providedIn: 'root' })
export class AppletObjectService {
  private readonly api = inject(ApiService);

  getObjects(appletGuid: string): Promise<AppletObject[]> {
    return this.api.get(address`api/appletobjects/${appletGuid}`);
  }
  getObject(appletObjectGuid: string): Promise<AppletObject | null> {
    return this.api.get(address`api/appletobjects/details/${appletObjectGuid}`);
  }
  postObject(object: AppletObject): Promise<AppletObject> {
    return this.api.post('api/appletobjects', object);
  }
  putObject(object: AppletObject): Promise<AppletObject> {
    return this.api.put(address`api/appletobjects/${object.appletObjectGuid}`, object);
  }
  deleteObject(appletObjectGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjects/${appletObjectGuid}`);
  }
  /** Copies one object, or without `appletObjectGuid` all objects of an applet. */
  copyObjects(from: {
    appletGuid?: string;
    appletObjectGuid?: string;
    destinationAppletGuid: string;
  }): Promise<unknown> {
    const { appletGuid = '', appletObjectGuid = '', destinationAppletGuid } = from;
    const values = { appletGuid, appletObjectGuid, destinationAppletGuid, removeTags: 'null' };
    return this.api.get('api/appletobjects/copy' + query(values));
  }
}
