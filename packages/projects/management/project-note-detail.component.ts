import { Component, inject, input } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ProjectNote } from '@velko/records/project';
import { ProjectNoteService } from '../shared/project-note.service';
import { ProjectDetailComponent } from './project-detail.component';

/** One note on a project. */
@Component({
  selector: 'project-note-detail',
  imports: [FormFieldComponent, LoadingStateComponent, RecordDatesComponent, SavePaneComponent],
  template: `
    @if (note.value(); as stored) {
      <save-pane
        notice="project-note-detail.component.html.You are missing permission to edit this project."
        [saving]="form"
      >
        <form-field rows="10" label="project-note-detail.component.html.Text" [field]="form.fields.text" />
        <record-dates [created]="stored.createdDate" [changed]="stored.lastModifiedDate" />
      </save-pane>
    } @else {
      <loading-state text="project-notes-list.component.html.Fetching notes" [of]="note" />
    }
  `,
})
export class ProjectNoteDetailComponent {
  private readonly project = inject(ProjectDetailComponent).project;
  private readonly service = inject(ProjectNoteService);

  /** From the address; "create" for a new note. */
  readonly projectNoteGuid = input.required<string>();
  protected readonly note = opened(
    {
      url: () => `${this.project.url()}/notes`,
      get: (guid) => this.service.get(guid),
      holds: ({ projectId }) => projectId === this.project.record().projectId,
      missingText: 'project-note-detail.component.ts.There is no such note',
    },
    this.projectNoteGuid,
    (): ProjectNote => {
      const { projectId } = this.project.record();
      return { projectNoteId: 0, projectNoteGuid: '', projectId, text: '' };
    },
  );

  protected readonly form = recordForm(this.note, {
    stored: () => ({ text: this.note.value()?.text ?? '' }),
    rules: (note) => required(note.text),
    save: ({ text }) => {
      const { projectId, projectNoteId, projectNoteGuid } = this.note.record();
      return this.service.save({ projectId, projectNoteId, projectNoteGuid, text });
    },
    created: 'project-note-detail.component.ts.The note has been created',
    saved: 'project-note-detail.component.ts.The note has been saved',
  });

  constructor() {
    breadCrumbs(() => recordCrumb(this.note, 'project-note-detail.component.ts.New note', ({ text }) => text));
  }
}
