import { Component, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { CheckControlComponent } from '../forms/check-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { required } from '../forms/required';
import { LoadingStateComponent } from '../lists/loading-state.component';
import type { Opened } from '../panes/opened';
import { RecordDatesComponent } from '../panes/record-dates.component';
import { recordForm } from '../panes/record-form';
import { SavePaneComponent } from '../panes/save-pane.component';
import type { ChosenPerson } from './person-search.component';
import { PersonUserComponent } from './person-user.component';
import { type PersonUser, personUser } from './person-user';

interface PersonRecord {
  readonly name: string;
  readonly isActive: boolean;
  /** The account with which the person finds it in the app. */
  readonly appletUserGuid?: string | null;
  readonly createdDate?: string;
  readonly lastModifiedDate?: string;
}
export type PersonValues = Required<Pick<PersonRecord, 'name' | 'isActive' | 'appletUserGuid'>>;
/** Translation keys. */
type PersonTexts = Readonly<Record<'name' | 'active' | 'notice' | 'fetching' | 'created' | 'saved', string>>;

/** Somebody who belongs to a record of a package, to a project for example, and the account that they have in the applet. */
@Component({
  selector: 'person-record',
  imports: [
    CheckControlComponent,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    PersonUserComponent,
    RecordDatesComponent,
    SavePaneComponent,
  ],
  template: `
    @if (person().value(); as stored) {
      <save-pane [notice]="texts().notice" [saving]="form">
        <form-field isRequired [label]="texts().name" [field]="form.fields.name" />
        <person-user [user]="user" [offersUsers]="true" (choose)="onChoose($event)" />
        <check-control [text]="texts().active" [formField]="form.fields.isActive" />
        <record-dates [created]="stored.createdDate" [changed]="stored.lastModifiedDate" />
      </save-pane>
    } @else {
      <loading-state [text]="texts().fetching" [of]="person()" />
    }
  `,
})
export class PersonRecordComponent<T extends PersonRecord> {
  readonly person = input.required<Opened<Partial<T>>>();
  readonly texts = input.required<PersonTexts>();
  /** Makes or changes the record. What it gives is laid over it. */
  readonly store = input.required<(values: PersonValues, changes: Partial<PersonValues>) => Promise<Partial<T>>>();

  protected readonly user: PersonUser = personUser({
    record: () => this.person().url(),
    stored: () => this.person().value()?.appletUserGuid,
    named: () => this.form.fields.name().value(),
  });
  protected readonly form = recordForm(this.person, {
    stored: (): Pick<PersonRecord, 'name' | 'isActive'> => {
      const { name = '', isActive = false } = this.person().value() ?? {};
      return { name, isActive };
    },
    rules: (person) => required(person.name),
    isReady: this.user.isChanged,
    save: async (values, changes) => {
      const appletUserGuid = await this.user.store();
      return this.store()({ ...values, appletUserGuid }, { ...changes, appletUserGuid });
    },
    created: () => this.texts().created,
    saved: () => this.texts().saved,
  });

  /** Most are called here what their account is called. */
  protected onChoose(person: ChosenPerson): void {
    const name = this.form.fields.name();
    if (!name.value() && person.userGuid) name.value.set(person.name);
  }
}
