import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ContactNote } from '@velko/records/contact';

/** The client of the notes on a contact. The newest come first. */
@Injectable({ providedIn: 'root' })
export class ContactNoteService extends RecordClient<ContactNote, 'contactNoteGuid'> {
  constructor() {
    super({ api: 'contacts', path: 'api/contactNotes', postPath: 'api/contactNotes/', guid: 'contactNoteGuid' });
  }
}
