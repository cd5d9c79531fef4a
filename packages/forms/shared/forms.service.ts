import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletObjectForm, AppletObjectFormContent, AppletObjectFormSubscriber } from '@velko/records/form';
import { inPascalCase } from '@velko/records/key-case';

export interface Forwarding {
  readonly email: string;
  readonly message: string;
  /** The mail's language. */
  readonly culture: string;
}
const WITH_FIELDS = 'FieldGroups,FieldGroups.Fields';

/** The client of forms, of what is answered to them, and of those who are told. */
@Injectable({ providedIn: 'root' })
export class FormsService {
  private readonly api = inject(ApiService);
  /** Forms may have an address of their own; their entries are the backend's. */
  private readonly forms = this.api.at('forms');

  /** The forms of an applet; those of a project alone when `systemTags` names one. */
  getForms(appletGuid: string, includes?: string, systemTags?: string): Promise<AppletObjectForm[]> {
    return this.forms.get(address`api/appletobjectforms/${appletGuid}` + query({ includes, systemTags }));
  }
  getForm(formGuid: string, includes = WITH_FIELDS): Promise<AppletObjectForm> {
    return this.forms.get(address`api/appletobjectforms/details/${formGuid}` + query({ includes }));
  }
  postForm(form: object): Promise<AppletObjectForm> {
    return this.forms.post('api/appletobjectforms', inPascalCase(form));
  }
  putForm(form: { readonly appletObjectFormGuid: string }): Promise<void> {
    return this.forms.put(address`api/appletobjectforms/${form.appletObjectFormGuid}`, inPascalCase(form));
  }
  deleteForm(formGuid: string): Promise<void> {
    return this.forms.delete(address`api/appletobjectforms/${formGuid}`);
  }
  /** The copy's name is the backend's choice. */
  copyForm(formGuid: string): Promise<void> {
    return this.forms.get(address`api/appletobjectforms/copy/${formGuid}`);
  }

  /** All entries of a form. Their fields would come with each value anew, and the form has them already. */
  getContents(formGuid: string): Promise<AppletObjectFormContent[]> {
    const includes = 'Values';
    return this.api.get(address`api/appletobjectformcontent/${formGuid}` + query({ includes }));
  }
  getContent(contentGuid: string): Promise<AppletObjectFormContent> {
    const includes = 'Form,Form.FieldGroups,Form.FieldGroups.Fields,Values,Values.Field';
    return this.api.get(address`api/appletobjectformcontent/details/${contentGuid}` + query({ includes }));
  }
  getContentPdf(contentGuid: string): Promise<Blob> {
    return this.api.getBlob(address`api/appletobjectformcontent/details/pdf/${contentGuid}`);
  }
  postContent(content: object): Promise<AppletObjectFormContent> {
    return this.api.post('api/appletobjectformcontent', inPascalCase(content));
  }
  putContent(content: { readonly appletObjectFormContentGuid: string }): Promise<AppletObjectFormContent> {
    const { appletObjectFormContentGuid: guid } = content;
    return this.api.put(address`api/appletobjectformcontent/${guid}`, inPascalCase(content));
  }
  deleteContent(contentGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjectformcontent/${contentGuid}`);
  }
  /** Sends the entry to somebody as a PDF. */
  forwardForm(contentGuid: string, forwarding: Forwarding): Promise<void> {
    return this.api.post(address`api/appletobjectformcontent/forward/${contentGuid}`, inPascalCase(forwarding));
  }

  getSubscribers(formGuid: string): Promise<AppletObjectFormSubscriber[]> {
    const includes = 'SubscriptionMember,SubscriptionMember.User';
    return this.api.get(address`api/appletobjectformsubscribers/${formGuid}` + query({ includes }));
  }
  postSubscriber(
    subscriber: Pick<AppletObjectFormSubscriber, 'appletObjectFormId' | 'subscriptionMemberId'>,
  ): Promise<void> {
    return this.api.post('api/appletobjectformsubscribers', subscriber);
  }
  putSubscriber(subscriber: AppletObjectFormSubscriber): Promise<void> {
    const { appletObjectFormSubscriberGuid: guid } = subscriber;
    return this.api.put(address`api/appletobjectformsubscribers/${guid}`, subscriber);
  }
  deleteSubscriber(subscriberGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjectformsubscribers/${subscriberGuid}`);
  }
}
