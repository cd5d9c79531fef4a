import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ContactNote } from '@velko/records/contact';
import { inPascalCase } from '@velko/records/key-case';

/** The client of the notes on a contact. */
@Injectable({ providedIn: 'root' })
export class ContactNoteService {
  private readonly api = inject(ApiService).at('contacts');

  /** The newest first. */
  getNotes(contactGuid: string): Promise<ContactNote[]> {
    return this.api.get(address`api/contactNotes/${contactGuid}`);
  }
  getNote(contactNoteGuid: string): Promise<ContactNote> {
    return this.api.get(address`api/contactNotes/details/${contactNoteGuid}`);
  }
  postNote(note: object): Promise<ContactNote> {
    return this.api.post('api/contactNotes/', inPascalCase(note));
  }
  putNote({ contactNoteGuid, ...note }: Pick<ContactNote, 'contactNoteGuid'>): Promise<ContactNote> {
    return this.api.put(address`api/contactNotes/${contactNoteGuid}`, { ...inPascalCase(note), contactNoteGuid });
  }
  deleteNote(contactNoteGuid: string): Promise<void> {
    return this.api.delete(address`api/contactNotes/${contactNoteGuid}`);
  }
}
