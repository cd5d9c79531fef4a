import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiFailure } from '@velko/core/api/api-failure';
import { ApiService } from '@velko/core/api/api.service';
import type { Applet, AppletSEO } from '@velko/records/applet';
import type { AppletObject, AppletObjectSEO } from '@velko/records/applet-object';

const CONFLICT = 409;

/** The client of what search engines are told of an applet, and of each of its objects. Each has one record at most. */
@Injectable({ providedIn: 'root' })
export class SeoService {
  private readonly api = inject(ApiService);

  getAppletSEO(appletGuid: string): Promise<AppletSEO | null> {
    return this.api.get(address`api/appletseo/${appletGuid}`);
  }
  saveAppletSEO(
    { appletId, appletGuid }: Applet,
    stored: AppletSEO | null | undefined,
    values: { GoogleSiteVerificationCode: string },
  ): Promise<AppletSEO> {
    const send = (before?: AppletSEO | null): Promise<AppletSEO> => {
      const seo = { AppletSEOId: before?.appletSEOId ?? 0, AppletId: appletId, ...values };
      if (!before) return this.api.post('api/appletseo', seo);
      const { appletSEOGuid } = before;
      return this.api.put(address`api/appletseo/${appletSEOGuid}`, { ...seo, appletSEOGuid });
    };
    return stored ? send(stored) : orChange(send, () => this.getAppletSEO(appletGuid));
  }

  getObjectSEO(appletObjectGuid: string): Promise<AppletObjectSEO | null> {
    return this.api.get(address`api/appletobjectseo/${appletObjectGuid}`);
  }
  saveObjectSEO(
    { appletObjectId, appletObjectGuid }: AppletObject,
    stored: AppletObjectSEO | null | undefined,
    values: { Title: string; Description: string },
  ): Promise<AppletObjectSEO> {
    const send = (before?: AppletObjectSEO | null): Promise<AppletObjectSEO> => {
      const seo = { AppletObjectSEOId: before?.appletObjectSEOId ?? 0, AppletObjectId: appletObjectId, ...values };
      if (!before) return this.api.post('api/appletobjectseo', seo);
      const { appletObjectSEOGuid } = before;
      return this.api.put(address`api/appletobjectseo/${appletObjectSEOGuid}`, { ...seo, appletObjectSEOGuid });
    };
    return stored ? send(stored) : orChange(send, () => this.getObjectSEO(appletObjectGuid));
  }
}

/** Makes the record; or changes it, where an earlier try whose answer was lost, or somebody else, has made it. */
async function orChange<T>(send: (before?: T | null) => Promise<T>, read: () => Promise<T | null>): Promise<T> {
  try {
    return await send();
  } catch (failure) {
    if (failure instanceof ApiFailure && failure.status === CONFLICT) return send(await read());
    throw failure;
  }
}
