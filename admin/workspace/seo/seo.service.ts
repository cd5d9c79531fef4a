import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { Applet, AppletSEO } from '@velko/records/applet';
import type { AppletObject, AppletObjectSEO } from '@velko/records/applet-object';

/** The client of what search engines are told of an applet, and of each of its objects. Each has one record at most. */
@Injectable({ providedIn: 'root' })
export class SeoService {
  private readonly api = inject(ApiService);

  getAppletSEO(appletGuid: string): Promise<AppletSEO | null> {
    return this.api.get(address`api/appletseo/${appletGuid}`);
  }
  saveAppletSEO(
    { appletId }: Applet,
    stored: AppletSEO | null | undefined,
    values: { GoogleSiteVerificationCode: string },
  ): Promise<AppletSEO> {
    const seo = { AppletSEOId: stored?.appletSEOId ?? 0, AppletId: appletId, ...values };
    if (!stored) return this.api.post('api/appletseo', seo);
    const { appletSEOGuid } = stored;
    return this.api.put(address`api/appletseo/${appletSEOGuid}`, { ...seo, appletSEOGuid });
  }

  getObjectSEO(appletObjectGuid: string): Promise<AppletObjectSEO | null> {
    return this.api.get(address`api/appletobjectseo/${appletObjectGuid}`);
  }
  saveObjectSEO(
    { appletObjectId }: AppletObject,
    stored: AppletObjectSEO | null | undefined,
    values: { Title: string; Description: string },
  ): Promise<AppletObjectSEO> {
    const seo = { AppletObjectSEOId: stored?.appletObjectSEOId ?? 0, AppletObjectId: appletObjectId, ...values };
    if (!stored) return this.api.post('api/appletobjectseo', seo);
    const { appletObjectSEOGuid } = stored;
    return this.api.put(address`api/appletobjectseo/${appletObjectSEOGuid}`, { ...seo, appletObjectSEOGuid });
  }
}
