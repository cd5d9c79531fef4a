import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ProjectNote } from '@velko/records/project';

/** The client of a project's notes. */
@Injectable({ providedIn: 'root' })
export class ProjectNoteService {
  private readonly api = inject(ApiService).at('projects');

  getProjectNotes(projectGuid: string): Promise<ProjectNote[]> {
    return this.api.get(address`api/projectnotes/${projectGuid}`);
  }
  getProjectNote(projectNoteGuid: string): Promise<ProjectNote> {
    return this.api.get(address`api/projectnotes/details/${projectNoteGuid}`);
  }
  postProjectNote(note: Omit<ProjectNote, 'projectNoteGuid'>): Promise<ProjectNote> {
    return this.api.post('api/projectnotes', inPascalCase(note));
  }
  putProjectNote({ projectNoteGuid, ...note }: ProjectNote): Promise<ProjectNote> {
    return this.api.put(address`api/projectnotes/${projectNoteGuid}`, { ...inPascalCase(note), projectNoteGuid });
  }
  deleteProjectNote(projectNoteGuid: string): Promise<void> {
    return this.api.delete(address`api/projectnotes/${projectNoteGuid}`);
  }
}
