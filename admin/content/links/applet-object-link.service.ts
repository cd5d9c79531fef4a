import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletObjectLink } from '@velko/records/applet-object';
import type { LinkBody } from './link-values';

/** The client of the links between objects. */
@Injectable({ providedIn: 'root' })
export class AppletObjectLinkService {
  private readonly api = inject(ApiService);

  /** An object's links as they are stored. */
  getLinks(appletObjectGuid: string): Promise<AppletObjectLink[]> {
    const includes = 'TargetApplet,TargetObject,TargetObject.Files';
    return this.api.get(address`api/appletobjectlinks/${appletObjectGuid}` + query({ includes }));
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
  postLink(link: LinkBody): Promise<void> {
    return this.api.post('api/appletobjectlinks', link);
  }
  putLink(appletObjectLinkGuid: string, changes: object): Promise<void> {
    return this.api.put(address`api/appletobjectlinks/${appletObjectLinkGuid}`, { ...changes, appletObjectLinkGuid });
  }
  deleteLink(appletObjectLinkGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjectlinks/${appletObjectLinkGuid}`);
  }
}
