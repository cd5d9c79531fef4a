import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { ProjectNote } from '@velko/records/project';
import { ProjectNoteService } from '../shared/project-note.service';
import { ProjectDetailComponent } from './project-detail.component';

/** What has been noted on a project, the newest first. */
@Component({
  selector: 'project-notes-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      newText="project-notes-list.component.html.New note"
      fetchingText="project-notes-list.component.html.Fetching notes"
      emptyText="project-notes-list.component.html.No notes found"
      [of]="notes"
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (note of notes.shown(); track note.projectNoteGuid) {
        <list-item
          icon="fa-pencil-square-o"
          deleteText="project-notes-list.component.html.Delete"
          [class.whole]="notes.viewMode() === 'rows'"
          [name]="note.text"
          [link]="url() + '/' + note.projectNoteGuid"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteNote(note)"
        >
          @if (notes.viewMode() === 'rows') {
            {{ 'project-notes-list.component.html.Created' | translate }}: {{ note.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ProjectNotesListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly detail = inject(ProjectDetailComponent);
  private readonly router = inject(Router);
  private readonly service = inject(ProjectNoteService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.detail.project.url()}/notes`;
  protected readonly notes = wholeList(this.detail.projectGuid, (guid) => this.service.getProjectNotes(guid), {
    by: 'text',
    newestBy: 'createdDate',
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.url()}/create`);
  }
  protected async onDeleteNote({ projectNoteGuid }: ProjectNote): Promise<void> {
    await this.deletions.delete({
      question: 'project-notes-list.component.html.Do you want to delete this note?',
      success: 'project-notes-list.component.ts.The note has been deleted',
      request: () => this.service.deleteProjectNote(projectNoteGuid),
      list: this.notes,
    });
  }
}
