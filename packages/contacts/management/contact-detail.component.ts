import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { type Opened, opened } from '@velko/core/panes/opened';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type Contact, contactName } from '@velko/records/contact';
import { ContactService, WITH_VALUES } from '../shared/contact.service';
import { hasCoupons } from '../shared/has-coupons';
import { noonOf } from './active-dates';
import { OpenRegisterComponent } from './open-register.component';

const PROPERTIES = { path: 'properties', name: 'contact-detail.component.html.Basic information', icon: 'fa-bars' };
const OTHERS: readonly Tab[] = [
  { path: 'contactpersons', name: 'contact-detail.component.html.Contact persons', icon: 'fa-user-circle-o' },
  { path: 'notes', name: 'contact-detail.component.html.Notes', icon: 'fa-edit' },
];
const COUPONS = { path: 'coupons', name: 'contact-detail.component.html.Coupons', icon: 'fa-ticket' };

/** One contact, read once for all of its tabs, which inject this component. */
@Component({
  selector: 'contact-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame isOneStep [tabs]="tabs()" [url]="contact.url()" [active]="active()">
      @if (contact.value() || isMadeHere()) {
        <router-outlet />
      } @else {
        <loading-state text="contact-detail.component.html.Fetching contact" [of]="contact" />
      }
    </tab-frame>
  `,
})
export class ContactDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly register = inject(OpenRegisterComponent).register;
  private readonly service = inject(ContactService);

  /** From the address; "create" for a new contact. */
  readonly contactGuid = input.required<string>();
  readonly contact: Opened<Contact> = opened(
    {
      url: () => `${this.register.url()}/contacts`,
      get: async (guid) => (this.isMadeHere() ? this.contact.record() : this.service.get(guid, WITH_VALUES)),
      holds: ({ contactRegisterGuid }) => contactRegisterGuid === this.register.record().contactRegisterGuid,
      missingText: 'contact-detail.component.ts.There is no such contact',
    },
    this.contactGuid,
    (): Contact => {
      const { contactRegisterGuid } = this.register.record();
      const activationDate = noonOf(new Date());
      return { contactId: 0, contactGuid: '', contactRegisterGuid, isActive: true, activationDate };
    },
  );
  /** It is known without being read. Its form goes on, and may still be storing what the contact has in the custom fields. */
  protected readonly isMadeHere = computed(
    () => !this.contact.value() && this.contact.record()?.contactGuid === this.contactGuid(),
  );

  protected readonly active = openSegment(this.contact.url);
  private readonly hasCoupons = hasCoupons(this.area.applet);
  protected readonly tabs = computed(() => {
    if (this.contact.isNew()) return [PROPERTIES];
    return [PROPERTIES, ...OTHERS, ...(this.hasCoupons() ? [COUPONS] : [])];
  });

  constructor() {
    breadCrumbs(() => {
      if (this.contact.isNew()) return [{ name: 'contact-properties.component.ts.New contact' }];
      const contact = this.contact.value();
      if (!contact) return [];
      const crumb = { name: contactName(contact), url: `${this.contact.url()}/properties` };
      return [crumb, ...tabCrumb([...OTHERS, COUPONS], this.active(), this.contact.url())];
    });
  }
}
