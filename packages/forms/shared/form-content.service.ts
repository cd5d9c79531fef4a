import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectForm, AppletObjectFormContent } from '@velko/records/form';
import { inPascalCase } from '@velko/records/key-case';

interface Forwarding {
  readonly email: string;
  readonly message: string;
  /** The mail's language. */
  readonly culture: string;
}

/** The client of what is answered to forms. */
@Injectable({ providedIn: 'root' })
export class FormContentService extends RecordClient<AppletObjectFormContent, 'appletObjectFormContentGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletobjectformcontent',
      guid: 'appletObjectFormContentGuid',
      putGuid: 'AppletObjectFormContentGuid',
    });
  }

  /** All entries of a form. Their fields would come with each value anew, and the form has them already. */
  override getAll(formGuid: string): Promise<AppletObjectFormContent[]> {
    return super.getAll(formGuid, 'Values');
  }
  override get(contentGuid: string): Promise<AppletObjectFormContent> {
    return super.get(contentGuid, 'Form,Form.FieldGroups,Form.FieldGroups.Fields,Values,Values.Field');
  }
  /** What the form asks by now. */
  getForm(formGuid: string): Promise<AppletObjectForm> {
    const includes = 'FieldGroups,FieldGroups.Fields';
    return this.api.get(address`api/appletobjectforms/details/${formGuid}` + query({ includes }));
  }
  getContentPdf(contentGuid: string): Promise<Blob> {
    return this.api.getBlob(address`api/appletobjectformcontent/details/pdf/${contentGuid}`);
  }
  /** Sends the entry to somebody as a PDF. */
  forwardForm(contentGuid: string, forwarding: Forwarding): Promise<void> {
    return this.api.post(address`api/appletobjectformcontent/forward/${contentGuid}`, inPascalCase(forwarding));
  }
}
