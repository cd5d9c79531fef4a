import { Component, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { personUser } from '@velko/core/people/person-user';
import { PersonUserComponent } from '@velko/core/people/person-user.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ContactPerson } from '@velko/records/contact';
import { ContactPersonService } from '../shared/contact-person.service';
import { ContactDetailComponent } from './contact-detail.component';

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
  private readonly applet = inject(AppletArea).applet;
  private readonly contact = inject(ContactDetailComponent).contact;
  private readonly service = inject(ContactPersonService);
  protected readonly fields = FIELDS;

  /** From the address; "create" for a new person. */
  readonly contactPersonGuid = input.required<string>();
  protected readonly person = opened(
    {
      url: () => `${this.contact.url()}/contactpersons`,
      get: (guid) => this.service.get(guid),
      holds: ({ contactId }) => contactId === this.contact.record().contactId,
      missingText: 'contact-person-properties.component.ts.There is no such contact person',
    },
    this.contactPersonGuid,
    (): ContactPerson => {
      const [{ contactId }, { appletGuid }] = [this.contact.record(), this.applet()];
      return { contactPersonId: 0, contactPersonGuid: '', contactId, appletGuid, name: '' };
    },
  );
  protected readonly user = personUser({
    record: this.contactPersonGuid,
    stored: () => this.person.value()?.appletUserGuid,
  });
  protected readonly form = recordForm(this.person, {
    stored: () => {
      const { name = '', title, phoneNumber, emailAddress } = this.person.value() ?? {};
      return { name, title: title ?? '', phoneNumber: phoneNumber ?? '', emailAddress: emailAddress ?? '' };
    },
    rules: (person) => required(person.name),
    isReady: this.user.isChanged,
    save: async (values) => {
      const { appletGuid, contactId, contactPersonId, contactPersonGuid } = this.person.record();
      const ids = { appletGuid, contactId, contactPersonId, contactPersonGuid };
      return this.service.save({ ...ids, ...values, appletUserGuid: await this.user.store() });
    },
    created: 'contact-person-properties.component.ts.The contact person has been created',
    saved: 'contact-person-properties.component.ts.The contact person has been saved',
  });

  constructor() {
    breadCrumbs(() =>
      recordCrumb(this.person, 'contact-person-properties.component.ts.New contact person', ({ name }) => name),
    );
  }
}
