import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ContactNoteService } from '../shared/contact-note.service';
import { ContactDetailComponent } from './contact-detail.component';

/** What has been noted on a contact, the newest first. */
@Component({
  selector: 'contact-notes-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      newText="contact-notes-list.component.html.New Note"
      fetchingText="contact-notes-list.component.html.Fetching notes"
      emptyText="contact-notes-list.component.html.No notes found"
      [of]="notes"
      [views]="['rows']"
    >
      @for (note of notes.shown(); track note.contactNoteGuid) {
        <list-item
          class="note"
          icon="fa-edit"
          deleteText="contact-notes-list.component.html.Delete"
          [name]="note.text"
          [link]="url() + '/' + note.contactNoteGuid"
          [record]="note"
        >
          {{ 'contact-notes-list.component.html.Created' | translate }}: {{ note.createdDate | date: 'shortDate' }}
        </list-item>
      }
    </list-frame>
  `,
})
export class ContactNotesListComponent {
  private readonly detail = inject(ContactDetailComponent);

  protected readonly url = () => `${this.detail.contact.url()}/notes`;
  protected readonly notes = recordList(this.detail.contactGuid, inject(ContactNoteService), {
    by: 'text',
    isOrdered: true,
    url: this.url,
    question: 'contact-notes-list.component.html.Do you want to delete this note?',
    deleted: 'contact-notes-list.component.ts.The note has been deleted',
  });
}
