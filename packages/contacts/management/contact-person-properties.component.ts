import { Component, computed, inject, input } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ContactPerson } from '@velko/records/contact';
import { ContactPersonService } from '../shared/contact-person.service';
import { ContactDetailComponent } from './contact-detail.component';
import { PersonUserComponent } from '@velko/core/people/person-user.component';
import { personUser } from '@velko/core/people/person-user';

const FIELDS = [
  { key: 'name', text: 'contact-person-properties.component.html.Name' },
  { key: 'title', text: 'contact-person-properties.component.html.Title' },
  { key: 'phoneNumber', text: 'contact-person-properties.component.html.Phone Number' },
  { key: 'emailAddress', text: 'contact-person-properties.component.html.Email Address' },
] as const;

/** Somebody to talk to at a contact, and the account with which they find the contact in the app. */
@Component({
  selector: 'contact-person-properties',
  imports: [
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    PersonUserComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TranslatePipe,
  ],
  templateUrl: './contact-person-properties.component.html',
})
export class ContactPersonPropertiesComponent {
  private readonly detail = inject(ContactDetailComponent);
  private readonly service = inject(ContactPersonService);
  private readonly toList = backToList();
  protected readonly area = inject(AppletArea);

  /** From the address; "create" for a new person. */
  readonly contactPersonGuid = input.required<string>();
  protected readonly isNew = computed(() => this.contactPersonGuid() === 'create');
  protected readonly person = loaded(this.contactPersonGuid, (guid) => this.read(guid));
  protected readonly canSave = computed(() => this.area.hasPermission(this.isNew() ? 'create' : 'edit'));
  protected readonly fields = FIELDS;

  protected readonly user = personUser({
    record: this.contactPersonGuid,
    stored: () => this.person.value()?.appletUserGuid,
  });
  protected readonly form = savedForm({
    record: this.contactPersonGuid,
    refresh: async () => this.isNew() || this.person.refresh(),
    stored: () => {
      const { name = '', title, phoneNumber, emailAddress } = this.person.value() ?? {};
      return { name, title: title ?? '', phoneNumber: phoneNumber ?? '', emailAddress: emailAddress ?? '' };
    },
    rules: (person) => required(person.name),
    isReady: this.user.isChanged,
    save: async (values) => this.save(values),
    success: () =>
      this.isNew()
        ? 'contact-person-properties.component.ts.The contact person has been created'
        : 'contact-person-properties.component.ts.The contact person has been saved',
    saved: async () => {
      if (this.isNew()) await this.toList(`${this.detail.url()}/contactpersons`);
    },
  });

  constructor() {
    breadCrumbs(() => {
      if (this.isNew()) return [{ name: 'contact-person-properties.component.ts.New contact person' }];
      const person = this.person.value();
      return person ? [{ name: person.name }] : [];
    });
  }

  private async read(guid: string): Promise<ContactPerson> {
    if (guid !== 'create') return this.service.getContactPerson(guid);
    const { contactId } = this.detail.stored.value()!;
    return {
      contactPersonId: 0,
      contactPersonGuid: '',
      contactId,
      appletGuid: this.area.applet().appletGuid,
      name: '',
    };
  }
  private async save(values: Pick<ContactPerson, 'name' | 'title' | 'phoneNumber' | 'emailAddress'>): Promise<void> {
    const { contactId, contactPersonId, contactPersonGuid } = this.person.value()!;
    const appletUserGuid = await this.user.store();
    const { appletGuid } = this.area.applet();
    const body = { appletGuid, contactId, contactPersonId, ...values, appletUserGuid };
    const saved = await (contactPersonId
      ? this.service.putContactPerson({ ...body, contactPersonGuid })
      : this.service.postContactPerson(body));
    this.person.value.set(saved);
  }
}
