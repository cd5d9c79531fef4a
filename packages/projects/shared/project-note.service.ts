import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ProjectNote } from '@velko/records/project';

/** The client of the notes on a project. */
@Injectable({ providedIn: 'root' })
export class ProjectNoteService extends RecordClient<ProjectNote, 'projectNoteGuid'> {
  constructor() {
    super({ api: 'projects', path: 'api/projectnotes', guid: 'projectNoteGuid' });
  }
}
