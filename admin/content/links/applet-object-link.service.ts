import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectLink } from '@velko/records/applet-object';

/** The client of the links between objects. */
@Injectable({ providedIn: 'root' })
export class AppletObjectLinkService extends RecordClient<AppletObjectLink, 'appletObjectLinkGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletobjectlinks', guid: 'appletObjectLinkGuid', write: (link) => link });
  }

  /** An object's links as they are stored. */
  override getAll(appletObjectGuid: string): Promise<AppletObjectLink[]> {
    return super.getAll(appletObjectGuid, 'TargetApplet,TargetObject,TargetObject.Files');
  }
  /** An object's links as its widgets show them: one that stands for several objects is there once for each. */
  getShownLinks(appletObjectGuid: string): Promise<AppletObjectLink[]> {
    const values = { publishingChannel: '', includes: 'TargetObject,TaggedObject' };
    return this.api.get(address`api/appletobjectlinks/${appletObjectGuid}` + query(values));
  }
  /** The links of other objects that lead to this one. */
  getTargetLinks(appletObjectGuid: string): Promise<AppletObjectLink[]> {
    const includes = 'Object,Object.Files';
    return this.api.get(address`api/appletobjectlinks/targetlinks/${appletObjectGuid}` + query({ includes }));
  }
}
