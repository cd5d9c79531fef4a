import { Component, computed, effect, inject, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { FilterMenuComponent } from '@velko/core/fields/filter-menu.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loadedPage } from '@velko/core/lists/loaded-page';
import { hasPosition, type MapMarker } from '@velko/core/map/map-marker';
import { MapViewComponent } from '@velko/core/map/map-view.component';
import { ownPosition } from '@velko/core/map/own-position';
import { PositionButtonComponent } from '@velko/core/map/position-button.component';
import { isSame } from '@velko/core/panes/changes';
import { SignInButtonComponent } from '@velko/core/widgets/sign-in-button.component';
import { type Contact, contactName, type ContactRegister, ContactType } from '@velko/records/contact';
import { type ContactsWidgetSettings, paneFields, ShowContacts, usedFields } from '@velko/records/contact-widget';
import { type FilterRule, hasSearchFields } from '@velko/records/field-filter';
import { pictureOf } from '@velko/records/file-address';
import { ContactFactsComponent } from '../shared/contact-facts.component';
import { ContactService } from '../shared/contact.service';
import { customFieldGroups } from '../shared/custom-fields';

/** The contacts of a register, in rows or on a map, searched and narrowed by the custom fields. */
@Component({
  selector: 'contacts-widget-contacts-list',
  imports: [
    ContactFactsComponent,
    FilterMenuComponent,
    ListFrameComponent,
    ListItemComponent,
    MapViewComponent,
    PositionButtonComponent,
    SignInButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './contacts-widget-contacts-list.component.html',
})
export class ContactsWidgetContactsListComponent {
  private readonly service = inject(ContactService);
  private readonly isLoggedIn = inject(AuthService).isLoggedIn;

  readonly register = input.required<ContactRegister>();
  readonly settings = input.required<ContactsWidgetSettings>();
  readonly isEditMode = input(false);
  readonly contactSelected = output<Contact>();
  /** There is one contact alone, which shows at once; undefined when that ends. */
  readonly onlyContact = output<Contact | undefined>();

  protected readonly listFields = computed(() => usedFields(paneFields('list', this.settings()), this.register()));
  protected readonly groups = computed(() => customFieldGroups(this.register()));
  protected readonly hasFilter = computed(() => hasSearchFields(this.groups(), false));
  // They are about the fields of one register.
  protected readonly rules = linkedSignal({
    source: () => this.register().contactRegisterGuid,
    computation: (): readonly FilterRule[] => [],
  });
  protected readonly showsMap = computed(() => !!this.settings().showMap && this.contacts.viewMode() === 'map');

  private readonly isOwnOnly = computed(() => this.settings().showContacts === ShowContacts.User);
  /** Nobody has contacts of their own without being somebody. */
  protected readonly needsSignIn = computed(() => this.isOwnOnly() && !this.isLoggedIn());
  private readonly asked = computed(
    () => {
      const { showOnlyActiveContacts, sortField1, sortField2 } = this.settings();
      return {
        guid: this.register().contactRegisterGuid,
        isOwnOnly: this.isOwnOnly(),
        rules: this.rules(),
        showOnlyActive: !!showOnlyActiveContacts,
        isForVisitor: !this.isLoggedIn(), // who is told less than members and the contacts themselves
        sort: [sortField1, sortField2].filter(Boolean).join(',') || undefined,
      };
    },
    { equal: isSame },
  );
  protected readonly contacts = loadedPage(
    () => (this.needsSignIn() ? undefined : this.asked()),
    async ({ guid, isOwnOnly, isForVisitor: _isForVisitor, ...asked }, query) => {
      const values = { ...asked, ...query };
      const { contacts, totalItems } = await (isOwnOnly
        ? this.service.getContactsForUser(guid, values)
        : this.service.getContacts(guid, values));
      return { items: contacts, totalItems };
    },
    { isFiltered: () => !!this.rules().length },
  );
  protected readonly emptyText = computed(() => {
    if (this.isOwnOnly() && this.isEditMode())
      return 'contacts-widget-contacts-list.component.html.Here visitors see their own contacts';
    if (this.needsSignIn()) return 'contacts-widget-contacts-list.component.html.Sign in to see your contacts';
    return 'contacts-widget-contacts-list.component.html.No contacts found';
  });

  protected readonly chosen = signal<MapMarker['id'] | undefined>(undefined);
  protected readonly chosenContact = computed(() =>
    this.contacts.items().find(({ contactGuid }) => contactGuid === this.chosen()),
  );
  protected readonly markers = computed(() =>
    this.contacts
      .items()
      .filter(hasPosition)
      .map((contact): MapMarker => ({
        id: contact.contactGuid,
        name: this.nameOf(contact),
        icon: this.iconOf(contact),
        picture: this.pictureOf(contact),
        latitude: contact.latitude,
        longitude: contact.longitude,
      })),
  );
  protected readonly own = ownPosition();

  constructor() {
    const only = linkedSignal<{ contact?: Contact; isSettled: boolean }, Contact | undefined>({
      source: () => {
        const { allowView, showDetailsIfOnlyOneContact } = this.settings();
        const { search, pages, items, isLoading, hasFailed } = this.contacts;
        const isWhole = !search().trim() && !this.rules().length;
        const isOnly = allowView && showDetailsIfOnlyOneContact && isWhole && pages.totalItems() === 1;
        return { contact: isOnly ? items()[0] : undefined, isSettled: !isLoading() && !hasFailed() };
      },
      // Until the answer is there, the list still holds what an earlier search has found.
      computation: ({ contact, isSettled }, before) => (isSettled ? contact : before?.value),
    });
    effect(() => this.onlyContact.emit(only()));
    effect(() => {
      if (!this.showsMap() && this.own.isOn()) this.own.toggle();
    });
  }

  reload(): void {
    this.contacts.reload();
  }

  protected nameOf(contact: Contact): string {
    const fields = this.listFields();
    const number = fields.includes('contactNumber') && contact.contactNumber;
    return [number, fields.includes('name') && contactName(contact)].filter(Boolean).join(' ');
  }
  protected iconOf({ type }: Contact): string {
    return Number(type) === ContactType.Company ? 'fa-users' : 'fa-user';
  }
  protected pictureOf(contact: Contact): string | undefined {
    return (this.listFields().includes('iconImage') && pictureOf(contact)) || undefined;
  }
}
