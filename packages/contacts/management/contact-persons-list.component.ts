import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ContactPersonService } from '../shared/contact-person.service';
import { ContactDetailComponent } from './contact-detail.component';

/** Whom to talk to at a contact. */
@Component({
  selector: 'contact-persons-list',
  imports: [ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="ContactPersonsList"
      newText="contact-persons-list.component.html.New contact person"
      fetchingText="contact-persons-list.component.html.Fetching contact persons"
      emptyText="contact-persons-list.component.html.No contact persons found"
      [of]="persons"
    >
      @for (person of persons.shown(); track person.contactPersonGuid) {
        <list-item
          icon="fa-user"
          deleteText="contact-persons-list.component.html.Delete"
          [name]="person.name"
          [link]="url() + '/' + person.contactPersonGuid"
          [record]="person"
        >
          @if (persons.viewMode() === 'rows') {
            <span class="facts">
              @if (person.title) {
                <span class="fact">{{ person.title }}</span>
              }
              @if (person.phoneNumber) {
                <span class="fact"
                  >{{ 'contact-persons-list.component.html.Phone' | translate }}: {{ person.phoneNumber }}</span
                >
              }
              @if (person.emailAddress) {
                <span class="fact"
                  >{{ 'contact-persons-list.component.html.Email' | translate }}: {{ person.emailAddress }}</span
                >
              }
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ContactPersonsListComponent {
  private readonly detail = inject(ContactDetailComponent);

  protected readonly url = () => `${this.detail.contact.url()}/contactpersons`;
  protected readonly persons = recordList(this.detail.contactGuid, inject(ContactPersonService), {
    by: 'name',
    url: this.url,
    question: 'contact-persons-list.component.html.Do you want to delete this contact person?',
    deleted: 'contact-persons-list.component.ts.The contact person has been deleted',
  });
}
