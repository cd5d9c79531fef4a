import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import type { ContactPerson } from '@velko/records/contact';
import { ContactPersonService } from '../shared/contact-person.service';
import { ContactDetailComponent } from './contact-detail.component';
import { wholeList } from '@velko/core/lists/whole-list';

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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (person of persons.shown(); track person.contactPersonGuid) {
        <list-item
          icon="fa-user"
          deleteText="contact-persons-list.component.html.Delete"
          [name]="person.name"
          [link]="url() + '/' + person.contactPersonGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteContactPerson(person)"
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
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(ContactDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ContactPersonService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.detail.url()}/contactpersons`;
  protected readonly persons = wholeList(this.detail.contactGuid, (guid) => this.service.getContactPersons(guid), {
    by: 'name',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteContactPerson({ contactPersonGuid }: ContactPerson): Promise<void> {
    await this.deletions.delete({
      question: 'contact-persons-list.component.html.Do you want to delete this contact person?',
      success: 'contact-persons-list.component.ts.The contact person has been deleted',
      request: () => this.service.deleteContactPerson(contactPersonGuid),
      list: this.persons,
    });
  }
}
