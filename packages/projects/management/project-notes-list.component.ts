import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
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
    >
      @for (note of notes.shown(); track note.projectNoteGuid) {
        <list-item
          icon="fa-pencil-square-o"
          deleteText="project-notes-list.component.html.Delete"
          [class.whole]="notes.viewMode() === 'rows'"
          [name]="note.text"
          [link]="url() + '/' + note.projectNoteGuid"
          [record]="note"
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
  private readonly detail = inject(ProjectDetailComponent);

  protected readonly url = () => `${this.detail.project.url()}/notes`;
  protected readonly notes = recordList(this.detail.projectGuid, inject(ProjectNoteService), {
    by: 'text',
    newestBy: 'createdDate',
    url: this.url,
    question: 'project-notes-list.component.html.Do you want to delete this note?',
    deleted: 'project-notes-list.component.ts.The note has been deleted',
  });
}
