import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import type { ContactNote } from '@velko/records/contact';
import { ContactNoteService } from '../shared/contact-note.service';
import { ContactDetailComponent } from './contact-detail.component';
import { wholeList } from '@velko/core/lists/whole-list';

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
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (note of notes.shown(); track note.contactNoteGuid) {
        <list-item
          class="note"
          icon="fa-edit"
          deleteText="contact-notes-list.component.html.Delete"
          [name]="note.text"
          [link]="url() + '/' + note.contactNoteGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteNote(note)"
        >
          {{ 'contact-notes-list.component.html.Created' | translate }}: {{ note.createdDate | date: 'shortDate' }}
        </list-item>
      }
    </list-frame>
  `,
})
export class ContactNotesListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(ContactDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ContactNoteService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.detail.url()}/notes`;
  protected readonly notes = wholeList(this.detail.contactGuid, (guid) => this.service.getNotes(guid), {
    by: 'text',
    isOrdered: true,
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteNote({ contactNoteGuid }: ContactNote): Promise<void> {
    await this.deletions.delete({
      question: 'contact-notes-list.component.html.Do you want to delete this note?',
      success: 'contact-notes-list.component.ts.The note has been deleted',
      request: () => this.service.deleteNote(contactNoteGuid),
      list: this.notes,
    });
  }
}
