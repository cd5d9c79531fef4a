import { Component, computed, inject, input, linkedSignal, signal, untracked } from '@angular/core';
import { Router, RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type Contact, contactName } from '@velko/records/contact';
import { ContactService, WITH_VALUES } from '../shared/contact.service';
import { noonOf } from './active-dates';
import { hasCoupons } from './has-coupons';
import { OpenRegisterComponent } from './open-register.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';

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
    <tab-frame [tabs]="tabs()" [url]="url()" [active]="active()">
      @if (stored.value()) {
        <router-outlet />
      } @else {
        <loading-state text="contact-detail.component.html.Fetching contact" [of]="stored" />
      }
    </tab-frame>
  `,
})
export class ContactDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly router = inject(Router);
  private readonly service = inject(ContactService);
  private readonly open = inject(OpenRegisterComponent);

  /** From the address; "create" for a new contact. */
  readonly contactGuid = input.required<string>();
  readonly url = computed(() => `${this.open.url()}/contacts/${this.contactGuid()}`);
  protected readonly active = openSegment(this.url);

  /** The contact that was made here. Its form goes on below its new address. */
  private readonly createdGuid = signal('');
  private readonly key = linkedSignal<string, { readonly guid: string }>({
    source: this.contactGuid,
    computation: (guid, before) => (before && guid === untracked(this.createdGuid) ? before.value : { guid }),
  });
  readonly stored = loaded(this.key, ({ guid }) => this.read(guid));
  /** For the tabs. One that makes way for another contact's keeps its own until it is gone. */
  readonly contact = linkedSignal<Contact | undefined, Contact>({
    source: this.stored.value,
    computation: (contact, before) => contact ?? before!.value,
  });
  protected readonly tabs = computed(() => {
    if (this.contactGuid() === 'create') return [PROPERTIES];
    return [PROPERTIES, ...OTHERS, ...(hasCoupons(this.area.applet()) ? [COUPONS] : [])];
  });

  constructor() {
    breadCrumbs(() => {
      if (this.contactGuid() === 'create') return [{ name: 'contact-properties.component.ts.New contact' }];
      const contact = this.stored.value();
      if (!contact) return [];
      const crumb = { name: contactName(contact), url: `${this.url()}/properties` };
      return [crumb, ...tabCrumb([...OTHERS, COUPONS], this.active(), this.url())];
    });
  }

  /** What a save answers. */
  take(contact: Contact): void {
    this.stored.value.set(contact);
  }
  /** The address follows as soon as the contact is stored, so that nobody enters it again. */
  async onCreated({ contactGuid }: Contact): Promise<void> {
    this.createdGuid.set(contactGuid);
    await this.router.navigateByUrl(`${this.open.url()}/contacts/${contactGuid}/properties`, { replaceUrl: true });
  }

  private async read(guid: string): Promise<Contact> {
    if (guid === 'create') return { contactId: 0, contactGuid: '', isActive: true, activationDate: noonOf(new Date()) };
    const contact = await this.service.getContact(guid, WITH_VALUES);
    if (contact.contactRegisterGuid !== this.open.register().contactRegisterGuid) {
      throw new Error('contact-detail.component.ts.There is no such contact');
    }
    return contact;
  }
}
